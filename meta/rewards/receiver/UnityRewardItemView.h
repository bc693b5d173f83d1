#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "meta/rewards/receiver/api/RewardItem.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::data {
class RewardPresentation;
struct ItemPresentationData;
}  // namespace dezaz::data

namespace dezaz::meta::rewards {

struct RewardAnimationTimings;

// One reward on the overlay, in its ring of light.
class UnityRewardItemView final : public Component {
public:
    void Show(const RewardItem& reward, const data::ItemPresentationData& visual);
    // The flash as it appears, and the rays and the halo that go on from then.
    void PlayRevealEffects(const RewardAnimationTimings& timings, float startTime);
    void AppendEffectsDuringMove(const RewardAnimationTimings& timings, const Sequence& move);

private:
    REFLECTED(UnityRewardItemView)

    void RevealSunburstGlow(const RewardAnimationTimings& timings, float startTime);
    void AppendHighlights(const RewardAnimationTimings& timings, const Sequence& move);

    Ref<data::RewardPresentation> item;
    // A loan's length, or a supporter's tier.
    Ref<SceneObject> captionRoot;
    Ref<Label> captionText;
    Ref<Image> sunburstLayerOne, sunburstLayerTwo, centerGlow, highlightBurst, sunburstGlow, highlightBurstGlow;
};

}  // namespace dezaz::meta::rewards
