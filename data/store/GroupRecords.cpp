#include "data/store/GroupRecords.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(GroupChunckResponse, Id, Threshold, AdditionalMemberReward, Discount, Name, RewardPackage, DiscountDuration)
REFLECT(MemberChunckResponse, Id, Threshold, AdditionalMemberReward, Name, RewardPackage)
REFLECT(SocialCacheDto, Id, Banner, AvatarFrame, Avatar)

}  // namespace dezaz::data
