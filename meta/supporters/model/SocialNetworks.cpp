/*
 * Turns what a player gave as a social contact into a web address, or into nothing.
 */
#include "meta/supporters/model/SocialNetworks.h"

#include "engine/base/Strings.h"
#include "engine/net/http/Url.h"

namespace dezaz::meta {

std::string SocialNetwork::LinkOf(std::string_view handle) const {
    std::string bare = Trim(handle);
    // For "@@" the search gives npos, so erase clears the whole handle.
    bare.erase(0, bare.find_first_not_of('@'));
    return bare.empty() ? "" : std::string(prefix) + Url::Escape(bare);
}

std::string WebAddressOf(const SocialMediaDto& social) {
    const std::string link = Trim(social.Link), lower = ToLower(link);
    if (lower.starts_with("https://") || lower.starts_with("http://")) return link;
    return Contains(link, ":") ? "" : NetworkOf(social.Type).LinkOf(link);
}

}  // namespace dezaz::meta
