/*
 * Changes the figure on show, dissolving the old one before the new one appears.
 */
#include "classic/ui/DissolveSkeletonGraphicView.h"

#include "engine/graphics/Effects.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(DissolveSkeletonGraphicView, skeletonGraphic, effect)

void DissolveSkeletonGraphicView::Setup(std::shared_ptr<const SkeletonData> skeletonDataAsset, Color color,
                                        std::string skeletonAnimationName) {
    constexpr float secondsEachWay = 0.12f;
    // Captures copies, because the sequence calls this after Setup has returned.
    const auto show = [=, this] {
        skeletonGraphic->SetSkeleton(skeletonDataAsset);
        skeletonGraphic->SetColor(color);
        if (skeletonDataAsset) skeletonGraphic->Play(skeletonAnimationName);
    };
    // An earlier swap still under way would otherwise put its own figure over this one.
    swap_.Kill();
    // With no old figure, or the same skeleton, there is nothing to dissolve. The factor is reset
    // because a killed swap may have left it halfway.
    if (!skeletonGraphic->Skeleton() || skeletonGraphic->Skeleton() == skeletonDataAsset) {
        effect->SetFactor(0);
        return show();
    }
    swap_ = Sequence(this)
                .Append(Tweens::EffectFactor(*effect, 1, secondsEachWay))
                .AppendCallback(show)
                .Append(Tweens::EffectFactor(*effect, 0, secondsEachWay));
}

}  // namespace dezaz::classic
