/*
 * Ranks the player and his friends by cups. Execute asks the server for the friends and, when that
 * fails, uses those kept by the current social page; if there are none, the failed state shows.
 * Both ways end in SetupLeaderboard, which adds the player's own row, sorts, numbers the rows and
 * fills the list.
 */
#include "social/hub/friends/CreateSocialLeaderboard.h"

#include <algorithm>

#include "engine/base/StableSort.h"

#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "meta/leaderboards/LeaderboardSingleRowController.h"
#include "social/hub/link/SocialServerManager.h"
#include "social/hub/page/SocialPageController.h"

namespace dezaz::social {

REFLECT(CreateSocialLeaderboard, Base(Component), state, ranking, ownRow, Operation(Execute))

void CreateSocialLeaderboard::Execute() {
    // A ranking that is already filled stays in view while the new one loads.
    if (ranking->Count() == 0) state->ShowLoading();
    const auto useLastFriends = [this] {
        const auto* page = SocialPageController::Current();
        page && page->Friends ? SetupLeaderboard(*page->Friends) : state->ShowFailed();
    };
    SocialServer().GetFriendsFromServer(Bind(this, &CreateSocialLeaderboard::SetupLeaderboard),
                                        Bind(this, useLastFriends));
}

void CreateSocialLeaderboard::SetupLeaderboard(const SocialUsers& friends) {
    using namespace data;
    using meta::LeaderboardRowData;
    state->ShowContent();
    std::vector<LeaderboardRowData> rows;
    for (const auto& [id, profile, since, status] : friends) {
        rows.push_back(
            {profile.ID, profile.CupCount, profile.AvatarId, profile.ProfileName, 0, {}, profile.ProfileTheme});
    }
    // If the stored id is no number, ownUserId takes its place; the loop below finds the player's
    // row by the same value.
    const int ownId = ParseInt(Field<ID>().value).value_or(LeaderboardRowData::ownUserId);
    rows.push_back({ownId, Field<CupCount>().value, Field<AvatarID>().value, Field<ProfileName>().value});
    // The sort is stable and the player was added last, so he comes after friends with equal cups.
    // Friends with 50 and 30 and a player with 30 get ranks 1, 2 and 3.
    StableSort(rows, std::greater(), &LeaderboardRowData::cupAmount);
    for (int rank = 0; LeaderboardRowData & row : rows) {
        row.rank = ++rank;
        if (row.userId == ownId) ownRow->Setup(row);
    }
    ranking->Show<meta::LeaderboardSingleRowController>(std::move(rows), &meta::LeaderboardSingleRowController::Setup);
}

}  // namespace dezaz::social
