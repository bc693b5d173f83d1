#pragma once

#include "data/views/PopupViewConfig.h"
#include "data/views/UnityView.h"
#include "engine/tween/Tween.h"

namespace dezaz {
class CanvasGroup;
}

namespace dezaz::data {

// Base of the popups of a match, which no popup manager knows of. Its template stands on the part MatchPopup or
// BareMatchPopup. It is invisible until it is opened, takes no presses once it closes, and is then destroyed.
class PopupView : public UnityView {
public:
    virtual void OpenPopup();
    virtual void ClosePopup();
    void ResetView() override { ClosePopup(); }

    bool IsClosing() const { return isClosing_; }

protected:
    void OnEnabled() override;

    PopupViewConfig& Config() const;
    CanvasGroup& ContentCanvasGroup() const;

private:
    // The back key closes the front-most popup that a tap beside it would close.
    void Update() override;

    Sequence animation_;
    bool isClosing_ = false;
};

}  // namespace dezaz::data
