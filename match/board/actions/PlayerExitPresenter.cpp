/*
 * Clears the footer when a death or ghost message arrives, puts up the exit banner, and after a
 * death offers a button that leads through a confirmation popup out of the match. A live death
 * goes through PresentDeath; one that is caught up goes straight to OfferTheExit, with no banner.
 * The finish message sets hasMatchFinished_, after which AnnounceTheExit and OfferTheExit do
 * nothing.
 */
#include "match/board/actions/PlayerExitPresenter.h"

#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/MatchDataCleaner.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/Handlers.h"
#include "match/link/api/GameServer.h"
#include "match/link/contract/DayRequests.h"
#include "match/link/contract/EndResponses.h"
#include "match/panels/dialogs/PlayerExitPopupView.h"
#include "match/panels/result/MetaNavigator.h"
#include "match/phases/PhaseAnnouncerViewManager.h"

namespace dezaz::match {

REFLECT(PlayerExitButtonView, Base(ButtonView))

void PlayerExitPresenter::Listen(Handlers& handlers) {
    // Before the banner: a speech that begins while it is up shows to the dead, too.
    handlers.Both<PlayerDeathResponse>(&PlayerExitPresenter::CleanTheFooter)
        .Live<PlayerDeathResponse>(&PlayerExitPresenter::PresentDeath)
        .CatchUp<PlayerDeathResponse>(&PlayerExitPresenter::OfferTheExit)
        .Both<PlayerGhostResponse>(&PlayerExitPresenter::CleanTheFooter)
        .Live<PlayerGhostResponse>(&PlayerExitPresenter::AnnounceTheExit)
        .Both<FinishGameResponse>([this] { hasMatchFinished_ = true; });
}

Task<> PlayerExitPresenter::PresentDeath() {
    // A live ghost message has put up the same banner already, so the death of a ghost goes
    // straight to the button.
    const bool wasGhost = scene.Model().Read<GhostPlayersAttribute>().ghostPlayerLogicalIds.contains(scene.Me());
    if (!wasGhost) co_await AnnounceTheExit();
    // OfferTheExit checks hasMatchFinished_ anew, so a match that ends while the banner is up gets
    // no button.
    OfferTheExit();
    if (scene.Model().Read<MyCurrentRoleAttribute>().Role == RoleType::Wizard)
        scene.Ui().CleanState(GameplayState::WizardCrowState);
}

Task<> PlayerExitPresenter::AnnounceTheExit() {
    if (hasMatchFinished_) return {};
    return scene.Get<PhaseAnnouncerViewManager>().PresentPhaseAnnouncerAsyncWithCustomTitle(2, "شما از بازی خارج شدید");
}

void PlayerExitPresenter::CleanTheFooter() {
    scene.Ui().CleanStates({GameplayState::MyVoteOptionState, GameplayState::DaySpeakingState});
}

void PlayerExitPresenter::OfferTheExit() {
    if (hasMatchFinished_) return;
    auto& button = scene.Get<PlayerExitButtonView>();
    // The popup is registered under the same state, so cleaning PlayerExitState covers both.
    scene.Ui().RegisterViewToGetClean(GameplayState::PlayerExitState, &button);
    button.SetClickAction(Bind(this, &PlayerExitPresenter::AskForConfirmation));
    button.Show();
}

void PlayerExitPresenter::AskForConfirmation() {
    auto& popup = *Instantiate<PlayerExitPopupView>(scene.PopupLayer());
    scene.Ui().RegisterViewToGetClean(GameplayState::PlayerExitState, &popup);
    popup.SetPopupButtonConfirmActions(Bind(this, &PlayerExitPresenter::Leave));
    popup.OpenPopup();
}

// The link sends what it has been given before it closes, so the scene need not wait for the request.
void PlayerExitPresenter::Leave() {
    scene.Send(ExitGameRequestModel{});
    MatchDataCleaner::CleanMatch();
    MetaNavigator::NavigateToMeta();
}

}  // namespace dezaz::match
