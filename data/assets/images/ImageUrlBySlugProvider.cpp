/*
 * Holds one table from slug to address for the whole process. The adding functions all end in the
 * first one, so its check for blanks covers them too.
 */
#include "data/assets/images/ImageUrlBySlugProvider.h"

#include "engine/base/Global.h"
#include "engine/base/Strings.h"

namespace dezaz::data::ImageUrlBySlugProvider {
namespace {

// A type of its own, because Global finds its instance by type and a plain map could be shared
// with other code.
struct ImageUrlsBySlug : std::map<std::string, std::string> {};

}  // namespace

void AddImageUrlBySlug(const std::string& slug, const std::string& url) {
    // A slug that is already there gets the new address.
    if (!IsBlank(slug) && !IsBlank(url)) Global<ImageUrlsBySlug>()[slug] = url;
}

void AddImageUrlBySlug(const SlugAndUrl& pair) {
    AddImageUrlBySlug(pair.first, pair.second);
}

void AddRange(const std::vector<SlugAndUrl>& pairs) {
    for (const SlugAndUrl& pair : pairs) AddImageUrlBySlug(pair);
}

std::optional<std::string> TryGetImageUrl(const std::string& slug) {
    return ContainsSlug(slug) ? std::optional(GetImageUrlsBySlug().at(slug)) : std::nullopt;
}

bool ContainsSlug(const std::string& slug) {
    return GetImageUrlsBySlug().contains(slug);
}

bool Remove(const std::string& slug) {
    return Global<ImageUrlsBySlug>().erase(slug) > 0;
}

void Clear() {
    Global<ImageUrlsBySlug>().clear();
}

// Refers to the live table, so later additions and removals show through it.
const std::map<std::string, std::string>& GetImageUrlsBySlug() {
    return Global<ImageUrlsBySlug>();
}

}  // namespace dezaz::data::ImageUrlBySlugProvider
