#pragma once

#include "data/assets/views/AnimationUnityView.h"
#include "engine/async/Task.h"
#include "engine/text/TextStyle.h"
#include "engine/tween/Tween.h"
#include "shop/packages/model/ShopPackageModel.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::shop::packages {

class ShopImage;

// Shows an item in the parent, filling it: moving where that is asked for and the item can, else as a picture.
SceneObject& DisplayItem(const ShopPackageItem& item, PresentationType presentation, SceneObject& parent);

// Plays its animation once, fades out, and begins again.
class EmoteAnimationUnityView final : public data::AnimationUnityView {
public:
    void Play() override;

private:
    REFLECTED(EmoteAnimationUnityView)

    float initialDelay = 0.5f;
    float postAnimationDelay = 0.5f;
    Tween animationSequence_;
};

// The banner that tells for how long an item is lent.
class LoanItemUnityView final : public Component {
public:
    // Nothing for an item that is owned for good.
    static void PresentLoanItem(const ShopPackageItem& item, const VisualConfigsAttribute& visuals,
                                SceneObject& parent);

private:
    REFLECTED(LoanItemUnityView)

    Ref<Label> timerText;
    Ref<ShopImage> bannerBackgroundImage;
    Ref<ShopImage> timerIconImage;
};

// An item in a frame, with its amount.
class ShopItemFrameUnityView final : public Component {
public:
    // The amount is shown only for so much of a currency. The frame is invisible until its section reveals it.
    void Present(const ShopPackageItem& item, PresentationType presentation, const std::string& amount);

private:
    REFLECTED(ShopItemFrameUnityView)

    Ref<SceneObject> contentTransform;
    Ref<ShopImage> backgroundImage;
    Ref<ShopImage> amountImage;
    Ref<Label> amountText;
    // The label points here while it has an outline of its own.
    TextStyle amountStyle_;
};

}  // namespace dezaz::shop::packages
