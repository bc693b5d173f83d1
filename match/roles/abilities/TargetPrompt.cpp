/*
 * Ties a popup to the seat selection at the table and hands the selected seat to the caller's
 * callback. When the popup closes, its closing signal makes TakeTheSelection store the seat and
 * reset the table. Only then does the button's or the timeout's action run, and it reads the
 * stored seat.
 */
#include "match/roles/abilities/TargetPrompt.h"

#include "engine/base/Log.h"
#include "match/board/votes/PlayerSelectors.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/contract/Response.h"
#include "match/panels/dialogs/PopupButtonView.h"

namespace dezaz::match {

GameplayPopupView& TargetPrompt::Open(TargetPromptSetup setup) {
    // Has to come before the new highlights, because closing the old popup resets the selection at
    // the table.
    if (popup_) popup_->ClosePopup();
    const auto timeOut = [answer = WithTarget(std::move(setup.onTimeout))] {
        Log::Info("timer has over");
        answer();
    };
    popup_ = &scene_.Get<GameplayPopupViewFactory>().Create(
        setup.popup,
        {.buttonsActions = {WithTarget(std::move(setup.onConfirm))}, .timeoutAction = timeOut, .window = setup.window});
    popup_->closing.Connect(this, &TargetPrompt::TakeTheSelection);
    PopupButtonView* confirm = popup_->GetButtons().at(0);
    // Nobody is selected yet. The handler connected below enables the button with a selection and
    // disables it without one.
    confirm->SetIntractableState(false);

    auto& selector = scene_.Get<PlayerSelectorViewManager>();
    selector.SetSelectorIndicator(setup.indicator);
    selector.HighlightPlayersInSelection(setup.availablePlayers, SelectionHighlightMode::DontHideOthers);
    selector.OnPlayerSelectionChanged.Connect(confirm,
                                              [confirm](int id) { confirm->SetIntractableState(id != noPlayer); });
    popup_->OpenPopup();
    return *popup_;
}

Action TargetPrompt::WithTarget(Callback<int> action) {
    return Bind(this, [this, action = std::move(action)] {
        // The usual way here is a timeout with nobody selected, as the confirm button is disabled
        // then.
        if (target_ == noPlayer) return Log::Warning("there is nothing in cache for selector");
        Call(action, target_);
    });
}

void TargetPrompt::TakeTheSelection() {
    auto& selector = scene_.Get<PlayerSelectorViewManager>();
    // Has to be read before the reset, as the action that follows gets its target from here.
    target_ = selector.GetSelectedPlayer();
    selector.ResetSelection();
}

}  // namespace dezaz::match
