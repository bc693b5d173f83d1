#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/tween/Tween.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Button;
}

namespace dezaz::match {

// One of the game master's abilities. With a bubble, its button opens that, and the bubble holds the choices.
class AbilityButtonView final : public UnityView {
public:
    void SetEnabled(bool isEnabled);
    void ResetView() override;
    void CloseBubble() { MoveBubble(false); }
    // Closes those of its neighbours.
    void ToggleBubble();

private:
    REFLECTED(AbilityButtonView)

    void MoveBubble(bool open);

    Ref<Button> button;
    Ref<SceneObject> bubble;
    float animationsDuration = 0.5f;
    Tween activeTween_;
    bool isBubbleOpen_ = false;
};

}  // namespace dezaz::match
