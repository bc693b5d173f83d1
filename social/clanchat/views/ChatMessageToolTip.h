#pragma once

#include "engine/base/Signal.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "engine/ui/input/PointerEvent.h"

namespace dezaz {
class Button;
class CanvasGroup;
}  // namespace dezaz

namespace dezaz::social::clanchat {

// Tells of a touch as it begins, where a button waits for its end.
class ButtonPointerDown final : public Component, public IPressHandler {
public:
    void OnPointerDown(PointerEvent&) override { PointerDown.Emit(); }

    Signal<> PointerDown;
};

class ToolTipSingleOption final : public Component {
public:
    void SetDeviderActivationState(bool state) { devider->SetActive(state); }

private:
    REFLECTED(ToolTipSingleOption)

    Ref<SceneObject> devider;
};

// The small menu beside a message. A choice closes it at once, a touch elsewhere with a fade.
class ChatMessageToolTip final : public Component {
public:
    // An option without an action is left out.
    struct Actions {
        Action deleteAction, editAction, reportAction, copyAction;
    };

    // Beside a message at that place in the world, as far as its own object leaves room.
    void Setup(const Rect& message, const Actions& actions);
    void Hide() { content->SetActive(false); }

private:
    REFLECTED(ChatMessageToolTip)

    void OnCreated() override;
    void ConfigureButton(Button& button, const Action& action);
    void FixDividers();
    void PositionPanel(const Rect& message);
    Tween FadeTo(float alpha);

    Ref<SceneObject> content;
    Ref<ButtonPointerDown> outsidePanel;
    Ref<CanvasGroup> toolTipPanel;
    Ref<Button> deleteButton, editButton, reportButton, copyButton;
    float fadeDuration = 0.3f;
    Tween fadeTween_;
};

}  // namespace dezaz::social::clanchat
