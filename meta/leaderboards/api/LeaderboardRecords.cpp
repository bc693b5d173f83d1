/*
 * Lists the board records' fields for reflection, gives a board type its caption and dresses the
 * player's own row. WithOwnLook works on its own copy of the row: it replaces the id, avatar, name
 * and theme, and leaves rank, cups, reward and clan tag as they came.
 */
#include "meta/leaderboards/api/LeaderboardRecords.h"

#include "data/store/DataFields.h"
#include "data/user/model/UserAttributes.h"
#include "data/user/services/UserServices.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/leaderboards/LeaderboardStaticTexts.h"

namespace dezaz::meta {

// A field added to a record has to be named in its list here as well, or reflection does not know
// it.
REFLECT(LeaderboardType, id, name, size, sortingKey, resetDate, resetTimeSpan)
REFLECT(LeaderboardRowData, userId, cupAmount, rewardAmount, avatarId, profileName, profileTheme, rank, ClanDigstedDto)
REFLECT(LeaderBoardBannerData, bannerIsActive, bannerUrl, bannerImageUrl, bannerPopupButtonText, bannerPopupTitleText,
        bannerPopupDescText, bannerPopupImageUrl)
REFLECT(LeaderboardResponse, leaderboardRowDatas, thisPlayerLeaderboardSingleRowData, leaderBoardBannerData)

std::string LeaderboardType::GetName() const {
    switch (name) {
        case LeaderboardTypeName::Weekly: return LeaderboardStaticTexts::Weekly;
        case LeaderboardTypeName::Monthly: return LeaderboardStaticTexts::Monthly;
        case LeaderboardTypeName::Alltime: return LeaderboardStaticTexts::Totally;
        case LeaderboardTypeName::Daily: return LeaderboardStaticTexts::Daily;
        // None and the five LiveOps types end up here.
        default: return LeaderboardStaticTexts::Ranking;
    }
}

LeaderboardRowData WithOwnLook(LeaderboardRowData row) {
    // Both the service and the profile may be missing; the theme is then empty and the rest of the
    // row is still filled in.
    const auto* user = foundation::ServiceLocator::TryFind<data::UserModelAttributeFetcherService>();
    const auto profile = user ? user->FetchFirst<data::UserProfile>() : nullptr;
    // The marker replaces whatever id the row had, and LeaderboardSingleRowController reads it as
    // the player himself.
    row.userId = LeaderboardRowData::ownUserId;
    row.avatarId = data::Field<data::AvatarID>().value;
    row.profileName = data::Field<data::ProfileName>().value;
    row.profileTheme = profile && profile->IsNameThemeVisible() ? profile->GetTheme() : "";
    return row;
}

}  // namespace dezaz::meta
