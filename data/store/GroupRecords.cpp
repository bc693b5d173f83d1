/*
 * Lists for reflection the members of the currency, level reward, group, member and social cache
 * records; there is no other logic here.
 */
#include "data/store/GroupRecords.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(CurrencyModel, Type, Name, Priority, Image)
REFLECT(LevelRewardItem, Amount, Currency)
REFLECT(GroupChunckResponse, Id, Threshold, AdditionalMemberReward, Discount, Name, RewardPackage, DiscountDuration,
        HasSearchable, HasNickname, HasHiddenMember)
REFLECT(MemberChunckResponse, Id, Threshold, AdditionalMemberReward, Name, RewardPackage)
REFLECT(SocialCacheDto, Id, Banner, AvatarFrame, Avatar)

}  // namespace dezaz::data
