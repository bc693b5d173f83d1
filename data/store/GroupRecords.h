#pragma once

#include <string>
#include <vector>

#include "engine/base/DateTime.h"

namespace dezaz::data {

struct CurrencyModel {
    int Type = 0;
    std::string Name;
    int Priority = 0;
    std::string Image;
};

struct LevelRewardItem {
    int Amount = 0;
    CurrencyModel Currency;
};

// One level of a group.
struct GroupChunckResponse {
    int Id = 0;
    int Threshold = 0;
    int AdditionalMemberReward = 0;
    float Discount = 0;
    std::string Name;
    std::vector<LevelRewardItem> RewardPackage;
    DateTime DiscountDuration;
    // The options that this level unlocks.
    bool HasSearchable = false, HasNickname = false, HasHiddenMember = false;
};

// One level of a member within his group.
struct MemberChunckResponse {
    int Id = 0;
    int Threshold = 0;
    int AdditionalMemberReward = 0;
    std::string Name;
    std::vector<LevelRewardItem> RewardPackage;
};

// The look of one group; its id is "G" and the id of the group.
struct SocialCacheDto {
    std::string Id;
    std::string Banner;
    std::string AvatarFrame;
    std::string Avatar;
};

}  // namespace dezaz::data
