/*
 * Turns three lists of users into the sections of the friends tab. It filters and sorts its own
 * copies, then makes one row for each user left, with presence and pin filled in for friends
 * alone.
 */
#include "social/hub/friends/FriendSections.h"

#include <algorithm>

#include "engine/base/StableSort.h"

#include "engine/base/Lists.h"

namespace dezaz::social {

std::vector<SocialTabSection> FriendSections(SocialUsers requests, SocialUsers friends, SocialUsers playmates,
                                             int ownId, const std::vector<int>& pinnedIds) {
    // The position here is the sort rank: status 1 ranks 0, 2 ranks 1 and 0 ranks 2. Friends with
    // another status are removed below.
    const std::vector<int> statusOrder{1, 2, 0};
    const auto place = [&](const SocialUsersDataStructure& user) { return IndexOf(statusOrder, user.status); };
    // Must run while the friends are complete, or a friend removed by the next step could turn up
    // as a suggested playmate.
    std::erase_if(playmates,
                  [&](const auto& user) { return user.profile.ID == ownId || HasPlayer(friends, user.profile.ID); });
    std::erase_if(friends, [&](const auto& user) { return place(user) < 0; });
    StableSort(requests, std::greater(), &SocialUsersDataStructure::createdTime);
    // Negated ticks put the newest first within a status: 300 and 100 become -300 and -100.
    StableSort(friends, std::less(), [&](const auto& user) { return std::pair(place(user), -user.createdTime.ticks); });

    const auto rowsOf = [&](const SocialUsers& users, socialTabItemType type) {
        std::vector<SocialTabItemInfo> rows;
        const bool areFriends = type == socialTabItemType::Friend;
        for (const auto& [id, profile, since, status] : users) {
            rows.push_back({type, profile.ProfileName, profile.ProfileTheme, profile.AvatarId,
                            static_cast<tabItemStateType>(areFriends ? status : 0), id, profile.ID,
                            areFriends && Contains(pinnedIds, profile.ID)});
        }
        return rows;
    };
    return {{"درخواست ها", "درخواستی وجود ندارد", 10, rowsOf(requests, socialTabItemType::Requests)},
            {"دوستان", "دوستی وجود ندارد", 20, rowsOf(friends, socialTabItemType::Friend)},
            {"دوستان پیشنهادی", "پیشنهادی وجود ندارد", 10, rowsOf(playmates, socialTabItemType::PlayMate)}};
}

}  // namespace dezaz::social
