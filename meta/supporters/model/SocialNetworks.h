#pragma once

#include <string_view>

#include "meta/supporters/model/SupportBannerModel.h"

namespace dezaz::meta {

struct SocialNetwork {
    // Empty for a blank handle.
    std::string LinkOf(std::string_view handle) const;

    SocialMediaType type;
    std::string_view wireKey, prefix, icon;
};

// In the order of SocialMediaType.
inline constexpr SocialNetwork socialNetworks[] = {
    {SocialMediaType::Instagram, "instagram_link", "https://instagram.com/", "Images/instagram"},
    {SocialMediaType::Telegram, "telegram_link", "https://t.me/", "Images/telegram"},
    {SocialMediaType::Rubika, "rubika_link", "https://rubika.ir/", "icons/chat"},
};

inline const SocialNetwork& NetworkOf(SocialMediaType type) {
    return socialNetworks[static_cast<int>(type)];
}

// A web address as it is, a bare handle completed; empty for a link of any other kind.
std::string WebAddressOf(const SocialMediaDto& social);

}  // namespace dezaz::meta
