/*
 * Turns one row record into what a list row shows, and a tap on it into a profile page. Setup may
 * run many times on one object, so it sets or hides each part again instead of counting on a fresh
 * row. The user id it stores decides what a later click opens, and the tap guard belongs to that
 * id.
 */
#include "meta/leaderboards/LeaderboardSingleRowController.h"

#include "data/store/OwnPlayerId.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "meta/menu/OwnProfile.h"

namespace dezaz::meta {

REFLECT(LeaderboardSingleRowController, _userPresenter, Optional(tagPlace), cupAmount, Optional(rewardAmount),
        medalIcon, rankText, rankIcons, Operation(OnLeaderboardClick))
REFLECT(LiveOpsLeaderboardSingleRowController, Base(LeaderboardSingleRowController))

void LeaderboardSingleRowController::Setup(const LeaderboardRowData& row) {
    // The exchange stores the new id and returns the old one. Another player gets a fresh guard,
    // so a tap on the last one does not block him; a refresh for the same player keeps the wait
    // running.
    if (std::exchange(userId_, row.userId) != row.userId) tapGuard_ = {};
    cupAmount->SetText(PersianNumber(row.cupAmount));
    if (rewardAmount)
        rewardAmount->SetText(Isolate((row.rewardAmount > 0 ? "+" : "") + PersianNumber(row.rewardAmount)));
    data::OtherUserLook look{row.userId, row.profileName, row.avatarId, row.profileTheme};
    if (tagPlace && HasClanTag() && row.ClanDigstedDto && !row.ClanDigstedDto->TagName.empty()) {
        look.clanTag = row.ClanDigstedDto->TagName;
        look.clanRole = row.ClanDigstedDto->ClanUserRole;
    }
    // The presenter would leave the tag of the row's last player standing.
    if (tagPlace) tagPlace->SetActive(look.clanTag.has_value());
    _userPresenter->Present(look);
    SetRankIcon(row.rank);
}

void LeaderboardSingleRowController::SetRankIcon(int rank) {
    // With three icons, ranks 1 to 3 take icons 0 to 2. Rank 4, and noRank with its -1, fall
    // outside and show text, so the index below stays in range.
    const bool hasMedal = rank >= 1 && rank <= std::ssize(rankIcons);
    medalIcon->SetActive(hasMedal);
    rankText->SetActive(!hasMedal);
    if (hasMedal) medalIcon->SetSprite(rankIcons[rank - 1]);
    rankText->SetText(rank == LeaderboardRowData::noRank ? "-" : ToPersianDigits(rank));
}

void LeaderboardSingleRowController::OnLeaderboardClick() {
    // The check also records the tap, so call it once per click.
    if (!tapGuard_.IsAllowedToClickAgain()) return;
    // The separate own row carries the marker -1 from WithOwnLook, but among the ranked rows the
    // same player may stand under his real id.
    const bool isOwn = userId_ == LeaderboardRowData::ownUserId || userId_ == data::OwnPlayerId();
    isOwn ? OpenOwnProfile(this, {}) : OpenOtherProfile(this, userId_, ActionsOnCard());
}

}  // namespace dezaz::meta
