/*
 * Presents the end of a match: verdict, role, side figure, rewards and experience. Setup records
 * the result, fills the parts from the outcome and starts the reward counters, which then run on
 * their own. From there the player's two buttons drive it: one runs the supplied chat action, the
 * other requests the change of scene.
 */
#include "classic/popups/Popup_MatchResult.h"

#include <utility>

#include "classic/ui/PresenterUtilities.h"
#include "classic/xp/IXpSystemActivationService.h"
#include "classic/xp/MatchXpItemPresentation.h"
#include "data/store/DataFields.h"
#include "engine/async/Waits.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/seasonpass/SeasonPassService.h"
#include "meta/seasonpass/items/SeasonArt.h"

namespace dezaz::classic {

REFLECT(Popup_MatchResult, Base(foundation::BasePopup), dezazWin, cityWin, kestruneWin, dezazLose, cityLose,
        kestruneLose, confetti, verdict, roleName, rewardParentObject, trophyObject, starAmount, seasonPassReward,
        seasonPassIcon, trophy, coin, star, seasonPassRewardAmountText, matchXpItemPresentation, chatButton,
        Operation(StartChat), Operation(OnContinueButtonPressed))

void Popup_MatchResult::Setup(const MatchOutcome& outcome, Action startChat) {
    foundation::Events().Propagate(foundation::micro_events::ShowMatchResultPage(), this);
    data::Field<data::LastMatchResult>().SetValue(outcome.isWin);

    const bool isGod = outcome.myRole == RoleList::God;
    // God gets a neutral verdict whether or not isWin is set, and further down the trophy is
    // hidden for that role too.
    verdict->SetText(isGod ? "خسته نباشی!" : outcome.isWin ? "بردی!" : "باختی");
    roleName->SetText(Format("نقش تو: {}", PresenterUtility::TranslateRoleToPersian(outcome.myRole)));
    // The default role stands for no role to name, so its line is hidden after being filled.
    roleName->SetActive(outcome.myRole != RoleList::Default);
    EnableSpine(outcome.isWin, outcome.side);
    rewardParentObject->SetActive(!outcome.isFriendly);
    trophyObject->SetActive(!isGod);
    EnableTrophyAnimation(outcome.rewards);
    matchXpItemPresentation->SetActive(IsXpSystemActive());
    matchXpItemPresentation->Setup(outcome.actionOutcomes);
    startChat_ = std::move(startChat);
    // Tests the member, not the parameter, which has been moved from by now.
    chatButton->SetActive(startChat_ != nullptr);
}

void Popup_MatchResult::EnableSpine(bool isWin, TeamsideRole side) {
    confetti->SetActive(isWin);
    // Only switches one figure on and leaves the other five as they are. A side that is neither
    // Citizen nor Dezaz falls to the Kestrune pair.
    switch (side) {
        case TeamsideRole::Citizen: return (isWin ? cityWin : cityLose)->SetActive(true);
        case TeamsideRole::Dezaz: return (isWin ? dezazWin : dezazLose)->SetActive(true);
        default: return (isWin ? kestruneWin : kestruneLose)->SetActive(true);
    }
}

void Popup_MatchResult::EnableTrophyAnimation(const MatchRewards& rewards) {
    starAmount->SetActive(rewards.stars > 0);
    seasonPassReward->SetActive(rewards.seasonPassPoints > 0);
    if (const auto* seasonPass = foundation::ServiceLocator::TryFind<meta::season::SeasonPassService>())
        meta::season::ShowSeasonPicture(seasonPassIcon, seasonPass->CurrencyImageUrl());
    // The routines are started, not awaited, so the four counters climb together. They also run
    // for amounts whose row is hidden.
    StartRoutine(AnimateCounter(trophy, rewards.trophies));
    StartRoutine(AnimateCounter(coin, rewards.coins));
    StartRoutine(AnimateCounter(star, rewards.stars));
    StartRoutine(AnimateCounter(seasonPassRewardAmountText, rewards.seasonPassPoints));
}

// Takes the label handle by value, because a coroutine outlives the call and a reference parameter
// could dangle after the first wait.
Routine Popup_MatchResult::AnimateCounter(Ref<Label> label, int amount) {
    constexpr int steps = 20;
    // The sign is kept apart since the count runs on the absolute value: -50 climbs from "-" with
    // 2 to "-" with 50. Zero gets no sign.
    const std::string sign = amount > 0 ? "+" : amount < 0 ? "-" : "";
    for (int step = 1; step <= steps; ++step) {
        // Widening to 64 bits keeps both the absolute value and the product from overflowing.
        // Division truncates, so 50 gives 2 at step 1 and 5 at step 2, yet step 20 lands on the
        // exact amount.
        const auto value = static_cast<int>(std::abs(std::int64_t{amount}) * step / steps);
        label->SetText(sign + PresenterUtility::ConvertToPersianNumber(value));
        co_await RealSeconds(0.1);
    }
}

void Popup_MatchResult::StartChat() {
    foundation::Events().Propagate(foundation::micro_events::OnChatButtonPressedInResultPage(), this);
    Call(startChat_);
}

void Popup_MatchResult::OnContinueButtonPressed() {
    // The exchange sets the flag and returns its old value, so a second press stops here and the
    // scene change is requested once.
    if (std::exchange(isLeaving_, true)) return;
    foundation::Events().Propagate(foundation::micro_events::OnContinueButtonPressedInResultPage(), this);
    foundation::SceneController().ChangeSceneToMetaAfterGameplaySession(true);
}

}  // namespace dezaz::classic
