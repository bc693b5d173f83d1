#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace dezaz::foundation {

enum class DeepLinkType {
    JoinLobby,
    AddFriend,
    JoinGroup,
    GiftCode,
    Referral,
    JoinSpectator,
    ZarinpalShop,
    FallbackMarket
};

// Neither keys nor values are escaped, so "?" and "!" cannot be among their characters.
using DeepLinkParameters = std::vector<std::pair<std::string, std::string>>;

// A link of the application: "dravok://game?", the section, and "?key!value" for each parameter.
struct DeepLink {
    static constexpr std::string_view roomInviteSection = "room_invite";

    // Empty for the types that have none.
    static std::string_view SectionOf(DeepLinkType type);
    // The section is empty when none can be found.
    static DeepLink Parse(const std::string& url);

    bool Is(DeepLinkType type) const { return section == SectionOf(type); }
    // Empty when there is no such parameter.
    std::string ValueOf(std::string_view key) const;
    std::string ToUrl() const;

    std::string section;
    DeepLinkParameters parameters;
};

}  // namespace dezaz::foundation
