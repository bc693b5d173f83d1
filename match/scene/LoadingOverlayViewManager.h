#pragma once

#include <string>

#include "engine/base/Ref.h"

namespace dezaz::match {

class LoadingOverlayView;
class MatchScene;

// Covers the table while the match waits for the server.
class LoadingOverlayViewManager {
public:
    explicit LoadingOverlayViewManager(MatchScene& scene) : scene_(scene) {}

    void SetMessage(std::string message);
    // Counts the seconds down below the message.
    void SetTimerMessage(std::string message, float duration);
    void ShowLoading();
    void HideLoading();

private:
    LoadingOverlayView& GetOrCreateView();

    MatchScene& scene_;
    Ref<LoadingOverlayView> view_;
};

}  // namespace dezaz::match
