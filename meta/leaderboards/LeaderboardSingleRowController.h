#pragma once

#include "data/user/presenters/OtherUserPresenter.h"
#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/leaderboards/RowTapGuard.h"
#include "meta/leaderboards/api/LeaderboardRecords.h"
#include "meta/profile/OtherProfile.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

// One player on a board. A list may hand it another player at any time.
class LeaderboardSingleRowController : public Component {
public:
    void Setup(const LeaderboardRowData& row);
    void OnLeaderboardClick();
    int UserId() const { return userId_; }

protected:
    virtual FriendActions ActionsOnCard() const { return FriendActions::Shown; }
    virtual bool HasClanTag() const { return true; }

private:
    REFLECTED(LeaderboardSingleRowController)

    void SetRankIcon(int rank);

    Ref<data::OtherUserPresenter> _userPresenter;
    Ref<SceneObject> tagPlace;
    Ref<Label> cupAmount;
    Ref<Label> rewardAmount;
    Ref<Image> medalIcon;
    Ref<Label> rankText;
    std::vector<Sprite> rankIcons;

    int userId_ = 0;
    RowTapGuard tapGuard_;
};

// An event's row counts stars, and has neither reward nor clan tag.
class LiveOpsLeaderboardSingleRowController final : public LeaderboardSingleRowController {
    FriendActions ActionsOnCard() const override { return FriendActions::Hidden; }
    bool HasClanTag() const override { return false; }
};

}  // namespace dezaz::meta
