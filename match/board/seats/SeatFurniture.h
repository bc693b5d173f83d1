#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "engine/tween/Tween.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Image;
class Sprite;
}  // namespace dezaz

namespace dezaz::match {

// Base of what slides to a seat from outside. A task ends with its animation, or when another replaces it.
class SlidingItemView : public UnityView {
public:
    void ResetView() override;
    bool IsShown() const;

protected:
    Task<> SlideIn();
    Task<> SlideOut();
    // Ends the running animation, and returns the timeline for the next.
    Sequence Restart();
    Task<> HideAfter(Sequence animation);
    void SetSprite(const Sprite& sprite);

    Ref<Image> image;
    Ref<SceneObject> startPositionRef;
    float animationDuration = 2;

private:
    REFLECTED(SlidingItemView)
    Sequence animation_;
};

class DecorativeChairView final : public SlidingItemView {
public:
    void SetChairs(const Sprite& chair) { SetSprite(chair); }
    Task<> ShowWithAnimation() { return SlideIn(); }
    Task<> HideWithAnimation() { return SlideOut(); }
};

enum class TableItemAnimationType { SlideAndFade, Fade, Scale };

// All items that are hidden in one frame leave the same way, and come back as they left.
class TableItemView final : public SlidingItemView {
public:
    void SetItem(const Sprite& item) { SetSprite(item); }
    Task<> ShowWithAnimationForFirstTime() { return SlideIn(); }
    Task<> ShowWithAnimation();
    Task<> HideWithAnimation();
};

}  // namespace dezaz::match
