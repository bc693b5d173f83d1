#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

// Where the picture of each inventory item can be downloaded; the inventory fills it as it reads its items.
namespace dezaz::data::ImageUrlBySlugProvider {

using SlugAndUrl = std::pair<std::string, std::string>;

// A blank slug or address is ignored.
void AddImageUrlBySlug(const std::string& slug, const std::string& url);
void AddImageUrlBySlug(const SlugAndUrl& pair);
void AddRange(const std::vector<SlugAndUrl>& pairs);

std::optional<std::string> TryGetImageUrl(const std::string& slug);
bool ContainsSlug(const std::string& slug);
// Whether there was an entry.
bool Remove(const std::string& slug);
void Clear();
const std::map<std::string, std::string>& GetImageUrlsBySlug();

}  // namespace dezaz::data::ImageUrlBySlugProvider
