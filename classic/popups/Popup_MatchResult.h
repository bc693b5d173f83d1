#pragma once

#include "classic/model/Enums.h"
#include "classic/xp/MatchActResult.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::classic {

class MatchXpItemPresentation;

struct MatchRewards {
    int trophies = 0;
    int coins = 0;
    int stars = 0;
    int seasonPassPoints = 0;
};

// How the match has ended for the local player.
struct MatchOutcome {
    TeamsideRole side = TeamsideRole::Citizen;
    bool isWin = false;
    RoleList myRole = RoleList::Default;
    bool isFriendly = false;
    MatchRewards rewards;
    MatchActResult actionOutcomes;
};

// The last thing of a match. It stays until the player goes back to the menu.
class Popup_MatchResult final : public foundation::BasePopup {
public:
    // Without a way to start the chat there is no button for it.
    void Setup(const MatchOutcome& outcome, Action startChat);

private:
    REFLECTED(Popup_MatchResult)

    void EnableSpine(bool isWin, TeamsideRole side);
    void EnableTrophyAnimation(const MatchRewards& rewards);
    static Routine AnimateCounter(Ref<Label> label, int amount);
    void StartChat();
    void OnContinueButtonPressed();

    Ref<SceneObject> dezazWin, cityWin, kestruneWin, dezazLose, cityLose, kestruneLose, confetti;
    Ref<Label> verdict, roleName;
    Ref<SceneObject> rewardParentObject, trophyObject, starAmount, seasonPassReward;
    Ref<Label> trophy, coin, star, seasonPassRewardAmountText;
    Ref<Image> seasonPassIcon;
    Ref<MatchXpItemPresentation> matchXpItemPresentation;
    Ref<SceneObject> chatButton;
    Action startChat_;
    bool isLeaving_ = false;
};

}  // namespace dezaz::classic
