#pragma once

#include <vector>

#include "engine/base/Math.h"
#include "engine/base/Ref.h"
#include "engine/tween/Tween.h"

namespace dezaz {
class CanvasGroup;
class SceneObject;
}  // namespace dezaz

namespace dezaz::meta::rewards {

class UnityRewardItemView;
struct RewardAnimationTimings;

// Builds the steps of a presentation; the session's playback plays them.
class RewardItemAnimator {
public:
    using Views = std::vector<Ref<UnityRewardItemView>>;

    explicit RewardItemAnimator(const RewardAnimationTimings& timings) : timings_(timings) {}

    // Wide enough to keep neighbours apart, as far as the room allows.
    float ComputeEffectiveRadius(std::size_t itemCount, Vec2 room) const;
    void ArrangeAroundCenter(const Views& views, Vec2 room) const;

    Tween Intro(CanvasGroup& overlay, const Views& views) const;
    Tween MoveToCenter(UnityRewardItemView& view) const;
    Tween Emphasize(UnityRewardItemView& view) const;
    Tween FlyTo(UnityRewardItemView& view, Vec2 worldPosition) const;
    Tween Hide(UnityRewardItemView& view) const;
    Tween Outro(CanvasGroup& overlay) const;

    Tween RevealSection(SceneObject& section, Vec2 baseScale) const;
    Tween HoldSection(CanvasGroup& overlay, bool isCurrency) const;
    Tween HideSection(SceneObject& section, Vec2 baseScale) const;

private:
    const RewardAnimationTimings& timings_;
};

}  // namespace dezaz::meta::rewards
