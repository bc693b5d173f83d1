#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace dezaz::shop::packages {

// A motion of its own object. Playing it again, or stopping it, ends the earlier play where it stands.
class ViewAnimator : public Component {
public:
    Tween PlayAnimation();
    void StopAnimation() { running_.Kill(); }
    // Stops, and takes the pose in which the object waits.
    void ResetAnimation();

protected:
    virtual Tween Start() = 0;
    virtual void Rewind() {}

private:
    REFLECTED(ViewAnimator)

    void OnEnabled() override;

    bool playOnEnable = false;
    Tween running_;
};

// Pops up from nothing.
class OpeningAnimator final : public ViewAnimator {
    REFLECTED(OpeningAnimator)
    Tween Start() override;
    void Rewind() override { GetTransform().SetScale(0); }

    float duration = 0.5f;
};

// Asks for a tap, again and again.
class PunchingAnimator final : public ViewAnimator {
    REFLECTED(PunchingAnimator)
    Tween Start() override;

    float strength = 0.1f;
    float delayBetweenPunches = 1;
};

// Comes down like a stamp.
class StumblingAnimator final : public ViewAnimator {
    Tween Start() override;
    void Rewind() override { GetTransform().SetScale(2); }
};

class ReavilngItemAnimator final : public ViewAnimator {
    Tween Start() override;
    void Rewind() override { GetTransform().SetScale(0); }
};

class RotateAnimator final : public ViewAnimator {
    REFLECTED(RotateAnimator)
    Tween Start() override;

    float duration = 2;
    float delayBetweenRotations = 1;
};

class SwingAnimator final : public ViewAnimator {
    REFLECTED(SwingAnimator)
    Tween Start() override;

    float swingAngle = 45;
    float swingDuration = 1;
};

// A badge's wiggle. The badges of neighbouring cards begin a second apart.
class CurrencyBadgeAnimation final : public ViewAnimator {
    REFLECTED(CurrencyBadgeAnimation)
    Tween Start() override;

    float wiggleMagnitude = 0.15f;
    float loopDelay = 0.5f;
};

// Grows from nothing with a hop. The hop is local, so that the page may scroll meanwhile.
Tween RevealItem(SceneObject& item);

}  // namespace dezaz::shop::packages
