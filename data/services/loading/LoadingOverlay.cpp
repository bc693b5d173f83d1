/*
 * Keeps at most one loading popup and uses the reference to it as the whole state. Starting opens
 * the popup and stopping gives it up, while AfterOverlay ties the stop to a callback.
 */
#include "data/services/loading/LoadingOverlay.h"

#include "data/services/loading/Popup_Loading.h"
#include "engine/base/Log.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::data {

PLAIN_INSTALLER(LoadingOverlay_ServiceInstaller, LoadingOverlay)

LoadingOverlay& Overlay() {
    return foundation::ServiceLocator::Find<LoadingOverlay>();
}

void LoadingOverlay::StartShowingLoadingOverlay(const std::string& message, int targetDurationTimespan,
                                                Action targetActionAfterTimerFinish) {
    Log::Info("[ StartShowingLoadingOverlay ] : ");
    // The message and action of a second start are dropped, and that action is not called.
    if (IsLoadingOverlayBeingShown()) return;
    loadingPopupObject_ = foundation::Popups().OpenPopup<Popup_Loading>();
    if (loadingPopupObject_)
        loadingPopupObject_->Setup(message, targetDurationTimespan, std::move(targetActionAfterTimerFinish));
}

void LoadingOverlay::StopShowingLoadingOverlay() {
    Log::Trace("[ StopShowingLoadingOverlay ]");
    // The reference is cleared before the popup closes, so the overlay already counts as down
    // meanwhile. A stop without a start does nothing.
    if (const Ref<Popup_Loading> popup = std::exchange(loadingPopupObject_, nullptr)) {
        popup->StopLoading();
        // Without waiting for the animation, and off the manager's list, or it would keep the back key.
        foundation::Popups().ClosePopup(popup.Get(), 0);
    }
}

Action AfterOverlay(Action action) {
    return [action = std::move(action)] {
        // Lowered first, so the action can raise the overlay again for a next wait.
        Overlay().StopShowingLoadingOverlay();
        Call(action);
    };
}

}  // namespace dezaz::data
