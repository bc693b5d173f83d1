/*
 * Lists the fields under which the stored level and cache records are reflected; a field left out
 * stays unknown there.
 */
#include "social/groups/GroupRecords.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::social {

REFLECT(GroupChunckResponse, Id, Threshold, AdditionalMemberReward, Discount, Name, RewardPackage, DiscountDuration)
REFLECT(MemberChunckResponse, Id, Threshold, AdditionalMemberReward, Name, RewardPackage)
REFLECT(SocialCacheDto, Id, Banner, AvatarFrame, Avatar)

}  // namespace dezaz::social
