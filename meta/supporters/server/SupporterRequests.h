#pragma once

#include "engine/async/Task.h"
#include "meta/supporters/model/SupportBannerModel.h"

namespace dezaz::meta {

// Each is the lowest tier that the place shows.
enum class SupportBannerSection { SupportTab = 1, MatchMaking = 2, MainMenu = 3 };

struct BannerPage {
    std::vector<SharedBanner> Results;
    bool HasNext = false;
    bool hasFailed = false;
};

struct SubmitSupporterDto {
    int SupportId = 0;
    std::string Message, ReplyTo, MentionType, MentionedUser;
    std::vector<SocialMediaDto> handles;
};

// None of these throws: a failure gives null, nothing or false.
Task<JsonNode> RequestSupportBaseData(std::string name);
Task<BannerPage> RequestBanners(SupportBannerSection section, int page);
Task<SharedBanner> RequestBanner(int supportId);
Task<std::vector<SharedBanner>> RequestUnusedBanners(std::string query = {});
Task<std::optional<BannerPlayer>> RequestBannerPlayer(std::string playerId);
Task<std::optional<BannerPlayer>> RequestBannerPlayerByPublicId(std::string publicId);
Task<bool> RequestToSubmitSupport(SubmitSupporterDto form);
Task<bool> RequestToCancelSupport(int supportId);
// The empty slug takes the player's reaction back.
Task<bool> RequestToReact(int supportId, std::string slug);

}  // namespace dezaz::meta
