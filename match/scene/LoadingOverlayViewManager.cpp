/*
 * Creates the loading overlay at its first use and passes messages on to it. Setting a message
 * does not open the popup; ShowLoading does.
 */
#include "match/scene/LoadingOverlayViewManager.h"

#include "engine/templates/Instantiate.h"
#include "match/bootstrap/MatchScene.h"
#include "match/bootstrap/ServerAuthoritativeGameInitializer.h"
#include "match/scene/LoadingOverlayView.h"

namespace dezaz::match {

void LoadingOverlayViewManager::SetMessage(std::string message) {
    GetOrCreateView().SetMessage(std::move(message));
}

void LoadingOverlayViewManager::SetTimerMessage(std::string message, float duration) {
    GetOrCreateView().SetTimerMessage(std::move(message), duration);
}

void LoadingOverlayViewManager::ShowLoading() {
    GetOrCreateView().OpenPopup();
}

void LoadingOverlayViewManager::HideLoading() {
    // Hiding must not create a view merely to close it.
    if (view_) view_->ClosePopup();
}

LoadingOverlayView& LoadingOverlayViewManager::GetOrCreateView() {
    // A view that is already closing would take the new message away with it, so a fresh one
    // replaces it. Texts set on the old view do not carry over.
    if (!view_ || view_->IsClosing()) {
        view_ = Instantiate<LoadingOverlayView>(scene_.Get<ServerAuthoritativeGameInitializer>().OverlayLayer());
    }
    return *view_;
}

}  // namespace dezaz::match
