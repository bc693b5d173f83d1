#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "engine/json/JsonNode.h"

namespace dezaz::meta {

// The numbers are stored in drafts.
enum class SocialMediaType { Instagram, Telegram, Rubika };

struct SocialMediaDto {
    SocialMediaType Type = SocialMediaType::Instagram;
    // An address on a published banner; on a draft, the handle as it was typed.
    std::string Link;
};

struct ReactionData {
    std::string ReactionSlug;
    int Amount = 0;
};

struct SupportReactions {
    // Takes the player's reaction back, and gives the new one unless it is empty.
    void SetMine(const std::string& slug);

    std::vector<ReactionData> ReactionsData;
    std::string MySelectedReactionSlug;
    bool isChanging = false;
};

// A banner's writer, or the player he mentions.
struct BannerPlayer {
    int userId = 0, avatarId = 0;
    std::string name, profileTheme, organizationId, clanTag;
    bool isClanOwner = false;
};

// What is empty or absent is not shown. Reactions change it in place, so its holders share it.
struct SupportBannerModel {
    int id = 0;
    std::string motto, supportType, purchaseType, relationType;
    std::optional<DateTime> submitTime;
    std::optional<BannerPlayer> supporter, mentioned;
    std::vector<SocialMediaDto> socials;
    // Absent on previews, drafts and answered banners.
    std::optional<SupportReactions> reactions;
    std::shared_ptr<SupportBannerModel> repliedSupport;
};

using SharedBanner = std::shared_ptr<SupportBannerModel>;

std::optional<BannerPlayer> ReadBannerPlayer(const JsonNode& profile);
// Null for a record without an id.
SharedBanner ConvertToSupportBannerModel(const JsonNode& record);
// Leaves the bad records of a page out.
std::vector<SharedBanner> ConvertToSupportBannerModels(const JsonNode& page);

}  // namespace dezaz::meta
