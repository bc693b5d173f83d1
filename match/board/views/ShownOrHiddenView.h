#pragma once

#include "engine/base/Action.h"
#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Button;
}  // namespace dezaz

namespace dezaz::match {

// Base of the views that do little more than come and go. At rest they are hidden.
class ShownOrHiddenView : public UnityView {
public:
    virtual void Show() { content->SetActive(true); }
    virtual void Hide() { content->SetActive(false); }
    void SetVisible(bool isVisible) { isVisible ? Show() : Hide(); }
    bool IsShown() const { return content->IsActiveSelf(); }
    void ResetView() override { Hide(); }

protected:
    Ref<SceneObject> content;

private:
    REFLECTED(ShownOrHiddenView)
};

class ButtonView : public ShownOrHiddenView {
public:
    // Replaces the action before it.
    void SetClickAction(Action action);

protected:
    Ref<Button> button;

private:
    REFLECTED(ButtonView)
};

}  // namespace dezaz::match
