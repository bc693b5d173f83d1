#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/tween/Tween.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class CanvasGroup;
}  // namespace dezaz

namespace dezaz::match {

// Base of the bubbles that grow out of a seat and turn away as they shrink.
class BubbleView : public UnityView {
public:
    bool IsShown() const { return isShown_; }

protected:
    void Grow(float seconds);
    void Shrink(float seconds);

private:
    REFLECTED(BubbleView)
    void Animate(float end, float degrees, Ease turning, float seconds);

    Ref<CanvasGroup> content;
    Sequence animation_;
    bool isShown_ = false;
};

}  // namespace dezaz::match
