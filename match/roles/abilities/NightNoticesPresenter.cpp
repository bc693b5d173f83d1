/*
 * Shows what came of an ability as popups that carry no actions, so their buttons and countdown
 * only close them. A new notice closes the earlier one of the same kind, while notices of
 * different kinds can stand open together.
 */
#include "match/roles/abilities/NightNoticesPresenter.h"

#include "match/link/contract/RoleResponses.h"

namespace dezaz::match {

void NightNoticesPresenter::Listen(Handlers& handlers) {
    OnPrompt<PlayerIsLockedFromUsingAbilityResponse>(handlers, [this] {
        Show(Popup::SomeoneLockedYourAbilityPopup, NightPartTwoState);
        Play(Sound::NoNightAbilitySoundAsset);
    });
    OnPrompt<NegotiationResultForDezazTeamResponse>(
        handlers, [this](const NegotiationResultForDezazTeamResponse& result) {
            Show(result.IsPositive ? Popup::NegotiatorNegotiateSuccessPopup : Popup::NegotiatorNegotiateFailurePopup,
                 NightPartThreeState);
        });
    OnPrompt<NegotiatedPlayerResponse>(handlers,
                                       [this] { Show(Popup::SimpleCityNegotiatedPopup, NightPartThreeState); });
    OnPrompt<InquiryResultResponse>(handlers, &NightNoticesPresenter::ShowMartyrWillBeDead);
    // Registered without OnPrompt, so this notice is not set to be ignored in a catch-up like the
    // others.
    handlers.Both<ResurrectPlayerResultResponse>(
        [this] { Show(Popup::PriestReturnedSomeonePopup, NightPartThreeState); });
}

void NightNoticesPresenter::ShowMartyrWillBeDead() {
    // Part three's window gives the countdown if the game state has that attribute, and part one's
    // otherwise. The popup is cleaned with part one in both cases.
    const bool hasPartThree = Model().GetGameStateAttribute<NightPartThreeAttribute>();
    Show(Popup::MartyrWillBeDeadPopup, NightPartOneState,
         WindowOf(hasPartThree ? NightPartThreeState : NightPartOneState));
}

void NightNoticesPresenter::Show(Popup popup, GameplayState cleanedWith, PopupWindow window) {
    // For a kind not shown before, the lookup adds an empty reference, so there is nothing to
    // close.
    Ref<GameplayPopupView>& shown = shown_[popup];
    if (shown) shown->ClosePopup();
    shown = &Open(scene.Get<GameplayPopupViewFactory>().Create(popup, {.window = window}), cleanedWith);
}

}  // namespace dezaz::match
