#pragma once

#include <vector>

#include "foundation/ui/Page.h"

namespace dezaz {
class Button;
}

namespace dezaz::foundation {

class BasePopupAnimation;

// Base of every dialog; README.md shows how to write one. An heir that overrides a hook calls the one here.
class BasePopup : public Page {
public:
    static constexpr float usualCloseDelay = 0.1f;

    // Close() by itself, which the back key uses too, skips the animation.
    using Page::Close;
    // Animates, calls onClose and closes. Closing a popup that is closing only adds the callback.
    void Close(Action onClose, float closeDelay = usualCloseDelay);
    // What the background and the close button do.
    void Dismiss() { Close({}); }
    void Back() override;

    // The callback may be set after the popup has begun to open; the delay may not.
    void OnOpenAction(Action onOpen, float openDelay = 0);
    BasePopup* DisableBackgroundClose();
    // Shrinks the popup on screens narrower than the design.
    void SetMaxScale();
    void OnComingSoonClick();
    BasePopupAnimation* GetPopupAnimation() const;

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

    bool isBackgroundClickable = false;
    Ref<Button> backgroundButton;

private:
    REFLECTED(BasePopup)

    void FinishClosing();

    Action onOpen_;
    float openDelay_ = 0;
    // One for each request to close, so not empty exactly while closing.
    std::vector<Action> closeActions_;
};

// The plainest popup there can be.
class Popup_DefaultPrefab final : public BasePopup {
public:
    void Setup() {}
    void ClosePopup() { Dismiss(); }
};

}  // namespace dezaz::foundation
