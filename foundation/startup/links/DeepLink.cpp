/*
 * Reads links into a section and parameters, and writes them back in one form. Parsing accepts the
 * section in the path or as the first piece after "?", while ToUrl writes only the latter.
 */
#include "foundation/startup/links/DeepLink.h"

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"

namespace dezaz::foundation {
namespace {

// What stands between the scheme and the query, without the slashes at its end.
std::string PlaceOfLink(const std::string& url) {
    const std::string address = Split(url, "?").front();
    const size_t schemeEnd = address.find("://");
    if (schemeEnd == address.npos) return "";
    return address.substr(schemeEnd + 3, address.find_last_not_of('/') - schemeEnd - 2);
}

std::string TryGetSection(const std::string& url) {
    constexpr std::string_view gamePath = "game/";
    const std::string place = PlaceOfLink(url);
    if (EqualsIgnoringCase(place, "room/invite")) return std::string(DeepLink::roomInviteSection);
    // Only the prefix is compared without regard to case. The section keeps its own letters, and
    // Is() compares those exactly.
    if (ToLower(place).starts_with(gamePath)) return place.substr(gamePath.size());

    std::vector<std::string> pieces = Split(url, "?");
    // A doubled "?" leaves an empty piece, which would otherwise be taken for the section.
    std::erase(pieces, "");
    // A parameter is no section, and must not reach the log as one.
    return pieces.size() < 2 || Contains(pieces[1], "!") ? "" : pieces[1];
}

}  // namespace

std::string_view DeepLink::SectionOf(DeepLinkType type) {
    switch (type) {
        case DeepLinkType::JoinLobby: return "join_lobby";
        case DeepLinkType::Referral: return "invite_friend";
        case DeepLinkType::JoinSpectator: return "spectate_match";
        case DeepLinkType::ZarinpalShop: return "zarinpal_shop";
        case DeepLinkType::FallbackMarket: return "fallback_market";
        default: return "";
    }
}

DeepLink DeepLink::Parse(const std::string& url) {
    DeepLink link{TryGetSection(url)};
    for (const std::string& piece : Split(url, "?")) {
        const std::vector<std::string> halves = Split(piece, "!");
        // Pieces without "!" are the address or the section. Of "a!b!c" only a and b are kept, and
        // a repeated key is stored again.
        if (halves.size() >= 2) link.parameters.emplace_back(halves[0], halves[1]);
    }
    return link;
}

std::string DeepLink::ValueOf(std::string_view key) const {
    const auto* found = FindIf(parameters, [key](const auto& parameter) { return parameter.first == key; });
    return found ? found->second : "";
}

std::string DeepLink::ToUrl() const {
    std::string url = "dravok://game?" + section;
    for (const auto& [key, value] : parameters) url += Format("?{0}!{1}", key, value);
    return url;
}

}  // namespace dezaz::foundation
