/*
 * Takes the player out of a match that the server has closed or called off. A closed match leads
 * straight to the menu. A cancelled one first shows a dialog, and its button writes a log entry
 * before leaving the same way.
 */
#include "match/panels/result/GameEndPresenter.h"

#include "match/bootstrap/MatchDataCleaner.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/FlowLogger.h"
#include "match/link/Handlers.h"
#include "match/link/contract/EndResponses.h"
#include "match/panels/dialogs/MessageDialogBuilder.h"
#include "match/panels/result/MetaNavigator.h"
#include "match/scene/LoadingOverlayViewManager.h"

namespace dezaz::match {
namespace {

void LeaveForTheMenu() {
    MatchDataCleaner::CleanMatch();
    MetaNavigator::NavigateToMeta();
}

void LeaveCancelledMatch() {
    FlowLog().AddLogToState(FlowStep::GamePlay, "[Failed] canceled game");
    LeaveForTheMenu();
}

}  // namespace

void GameEndPresenter::Listen(Handlers& handlers) {
    // Leaving needs no state, so a free function handles it; the cancellation goes to a member
    // because the dialog has to be remembered.
    handlers.Both<GameEnded>(LeaveForTheMenu).Bare<CancelGameNotification>(&GameEndPresenter::ShowCancelDialog);
}

void GameEndPresenter::ShowCancelDialog() {
    // Keeps a repeated notice from laying a second dialog over the first.
    if (cancelDialog_) return;
    // A match can be called off before it has begun.
    scene.Get<LoadingOverlayViewManager>().HideLoading();
    cancelDialog_ = &MessageDialogBuilder(scene)
                         .SetTitle("اختلال در اجرای بازی")
                         .SetMessage("متاسفانه بازی با اختلال مواجه شده است. هزینه بازی به کیف پول شما باز میگردد.")
                         .AddMessageDialogButton({"تایید", ButtonAssetIdentifier::Green, LeaveCancelledMatch})
                         .Build();
    cancelDialog_->Show();
}

}  // namespace dezaz::match
