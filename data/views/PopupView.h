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

    // Whom the back key is for, or null. One that darkens nothing and cannot be closed, such as a prompt on the table,
    // is never in front.
    static PopupView* InFront();

    bool IsClosing() const { return isClosing_; }
    // Whether the player may close it without an answer.
    void SetCanForceClose(bool canForceClose);

protected:
    void OnEnabled() override;

    PopupViewConfig& Config() const;
    CanvasGroup& ContentCanvasGroup() const;

private:
    void Update() override;

    Sequence animation_;
    bool isClosing_ = false;
};

}  // namespace dezaz::data
