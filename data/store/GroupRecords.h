#pragma once

#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "engine/json/JsonNode.h"

namespace dezaz::data {

// One level of a group.
struct GroupChunckResponse {
    int Id = 0;
    int Threshold = 0;
    int AdditionalMemberReward = 0;
    float Discount = 0;
    std::string Name;
    std::vector<JsonNode> RewardPackage;
    DateTime DiscountDuration;
};

// One level of a member within his group.
struct MemberChunckResponse {
    int Id = 0;
    int Threshold = 0;
    int AdditionalMemberReward = 0;
    std::string Name;
    std::vector<JsonNode> RewardPackage;
};

// The look of one group; its id is "G" and the id of the group.
struct SocialCacheDto {
    std::string Id;
    std::string Banner;
    std::string AvatarFrame;
    std::string Avatar;
};

}  // namespace dezaz::data
