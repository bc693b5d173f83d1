#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class CanvasGroup;
class Image;
}  // namespace dezaz

namespace dezaz::foundation {

class AbstractPopupAnimation : public Component {
public:
    virtual void StartOpenAnimation(Action succeedAction, float waitTime) = 0;
    virtual void StartCloseAnimation(Action succeedAction, float waitTime) = 0;
};

// The content squashes and settles in front of a darkening backdrop, and pops out again. Touches are blocked meanwhile.
class BasePopupAnimation : public AbstractPopupAnimation {
public:
    // Dropped, with its callback, while another animation plays.
    void StartOpenAnimation(Action succeedAction, float waitTime) override;
    void StartCloseAnimation(Action succeedAction, float waitTime) override;
    virtual float GetTargetScale() const { return maxScale; }
    virtual float GetbackgroundAlphaValue() const { return backgroundAlphaValue; }
    void SetMaxScale(float scale) { maxScale = scale; }

protected:
    void OnDisabled() override;

private:
    REFLECTED(BasePopupAnimation)

    Routine Play(float waitTime, Action startTweens, float seconds, Action succeedAction);
    void TweenIn(float target);
    void TweenOut();
    CanvasGroup& GetContentCanvasGroup() const;
    void KillContentTweens() const;

    Ref<Image> dark;
    Ref<SceneObject> contentTransform;
    Ref<SceneObject> blockObject;
    float maxScale = 1;
    float backgroundAlphaValue = 0;
    float startScale = 0.7f;
    float squashAmount = 0.14f;
    float openAnimationTime = 0.35f;
    float closeAnimationTime = 0.2f;
    bool isInAnimation_ = false;
    // A close may overlap the opening; the blocker stays until both have ended.
    int playingCount_ = 0;
};

class BasePopupAnimationWithCustomScaler : public BasePopupAnimation {
public:
    float GetTargetScale() const override { return scaleMultiplier * GetMaxScale(); }
    static float GetAspectRatio();
    static float GetMaxScale() { return 1 / GetAspectRatio(); }

    float scaleMultiplier = 0.7f;
};

}  // namespace dezaz::foundation
