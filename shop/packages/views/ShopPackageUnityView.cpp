/*
 * Shows and blanks a whole card by driving its attribute views together. A reset card is
 * transparent, takes no touches and has no presenters; the showing animation then scales and fades
 * it in, and at its end starts the animations of the parts. The running sequence is held so that a
 * reset or a second showing can stop it.
 */
#include "shop/packages/views/ShopPackageUnityView.h"

#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::shop::packages {

REFLECT(ShopPackageUnityView, Base(Component), scaleUpDuration, wiggleDuration, wiggleMagnitude)

void ShopPackageUnityView::ResetAttributeView() {
    // The presenters go first, so that they are released before the parts they write on are
    // blanked.
    presenters_.reset();
    // A sequence still running would go on changing the scale and the alpha set below.
    showing_.Kill();
    GetTransform().SetScale(1);
    auto& group = GetObject().EnsureComponent<CanvasGroup>();
    group.SetAlpha(0);
    group.SetBlocksTouches(false);
    for (ShopAttributeUnityView* view : AttributeViews()) view->ResetView();
}

void ShopPackageUnityView::PlayShowingAnimation(float delay) {
    auto& group = GetObject().EnsureComponent<CanvasGroup>();
    // Touches count from here on, even while the delay runs and the card is still at scale zero.
    group.SetBlocksTouches(true);
    GetTransform().SetScale(0);
    showing_.Kill();
    showing_ =
        Sequence(this)
            .Append(Tweens::Scale(GetObject(), 1, scaleUpDuration).SetEase(Ease::Linear))
            .Join(Tweens::Fade(group, 1, scaleUpDuration).SetEase(Ease::Linear))
            .Append(
                Tweens::ShakeScale(GetObject(), wiggleDuration, {.strength = wiggleMagnitude}).SetEase(Ease::InSine))
            .SetDelay(delay)
            .OnComplete([this] {
                for (ShopAttributeUnityView* view : AttributeViews()) view->PlayShowingAnimation();
            });
}

const std::vector<ShopAttributeUnityView*>& ShopPackageUnityView::AttributeViews() {
    // Searched once and then kept, so parts added to the card later are not found.
    if (attributeViews_.empty())
        attributeViews_ = GetObject().GetComponentsInChildren<ShopAttributeUnityView>(Inactive::Include);
    return attributeViews_;
}

}  // namespace dezaz::shop::packages
