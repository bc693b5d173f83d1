/*
 * Declares a timed tooltip, a reward variant that changes nothing in it, and a separate item that
 * shows three reward amounts.
 */
#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Label;
}

namespace dezaz::devtools {

class TooltipPresenter : public Component {
public:
    // Nothing happens while it shows.
    void DOShow(float time);
    // Hides it at once, without the closing animation.
    void Disable();

private:
    REFLECTED(TooltipPresenter)

    static constexpr float animationSeconds = 0.5f;

    Routine Show(float time);
    void AnimationOpen();
    void AnimationClose();

    Ref<SceneObject> contentObject;
    // True from the start of Show until its end or Disable, closing animation included.
    bool isShowing_ = false;
};

class RewardTooltipPresenter final : public TooltipPresenter {};

class RewardTooltipItemPresenter final : public Component {
public:
    // An amount below 1 is hidden.
    void Setup(int coin, int gem, int avatar);

private:
    REFLECTED(RewardTooltipItemPresenter)

    Ref<SceneObject> coinGameObject, gemGameObject, avatarGameObject;
    Ref<Label> coinText, gemText, avatarText;
};

}  // namespace dezaz::devtools
