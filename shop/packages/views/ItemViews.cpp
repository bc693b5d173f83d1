/*
 * Puts single items on the shop's cards, as a built-in animation or as a picture. DisplayItem()
 * chooses between the two, and ShopItemFrameUnityView adds a frame and an amount around its
 * result. Pictures arrive later through ShowItemPicture(), which nobody awaits, so it must cope
 * with a view that has gone in the meantime.
 */
#include "shop/packages/views/ItemViews.h"

#include "data/assets/views/ImageUnityView.h"
#include "data/items/LoanText.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "shop/packages/assets/ItemAssets.h"
#include "shop/packages/assets/ShopImage.h"
#include "shop/packages/assets/ShopImageDownloader.h"

namespace dezaz::shop::packages {
namespace {

bool PrefersAnimation(const ShopPackageItem& item, PresentationType presentation) {
    // A sticker or a hand moves whenever it is the built-in one.
    const bool goesByAddress = item.kind == ItemKind::Sticker || item.kind == ItemKind::DecorativeChair;
    // For these two kinds the requested presentation is ignored: a sticker with an address is a
    // picture even when animation is asked for, and one without an address prefers to move.
    return goesByAddress ? item.url.empty() : presentation == PresentationType::Animation;
}

// Takes both arguments by value. The caller does not wait, so a reference to its item could dangle
// after the first suspension.
Task<> ShowItemPicture(Ref<data::ImageUnityView> view, ShopPackageItem item) {
    const Task<Sprite> load = ShopImageDownloader::Get().Load(item.url);
    // A picture that is already at hand skips the loading sign, which would only flicker.
    if (!load.IsDone()) view->ShowLoading();
    const Sprite served = co_await load;
    // The card may have been destroyed during the download.
    if (!view) co_return;
    // An empty sprite means that nothing was served, and the built-in picture takes its place.
    view->SetImage(served ? served : LocalPictureOf(item));
    view->HideLoading();
}

SceneObject& FillingItsParent(Component& view) {
    // Anchors at opposite corners with zero offsets make the view follow the parent's size, also
    // when that changes later.
    view.GetTransform().SetAnchors({0, 0}, {1, 1});
    view.GetTransform().SetOffsets({}, {});
    return view.GetObject();
}

}  // namespace

REFLECT(EmoteAnimationUnityView, Base(data::AnimationUnityView), initialDelay, postAnimationDelay)
REFLECT(LoanItemUnityView, Base(Component), timerText, bannerBackgroundImage, timerIconImage)
REFLECT(ShopItemFrameUnityView, Base(Component), contentTransform, backgroundImage, amountImage, amountText)

SceneObject& DisplayItem(const ShopPackageItem& item, PresentationType presentation, SceneObject& parent) {
    // Two conditions must hold: animation is preferred and a built-in one exists. If either fails,
    // the picture below is used.
    if (const auto animation = PrefersAnimation(item, presentation) ? LocalAnimationOf(item) : std::nullopt) {
        data::AnimationUnityView* view = item.kind == ItemKind::CouponCurrency
                                             ? Instantiate<EmoteAnimationUnityView>(parent)
                                             : Instantiate<data::AnimationUnityView>(parent);
        // Setup() goes before Play(), since an emote view without a spineAsset gives up at once.
        view->Setup(*animation);
        view->Play();
        return FillingItsParent(*view);
    }
    auto* view = Instantiate<data::ImageUnityView>(parent);
    ShowItemPicture(view, item);
    return FillingItsParent(*view);
}

void EmoteAnimationUnityView::Play() {
    constexpr float fadeSeconds = 0.5f;
    // Ends the earlier loop, so that two of them never drive one skeleton.
    animationSequence_.Kill();
    if (!spineAsset) return;
    spine->SetAlpha(0);
    animationSequence_ =
        Sequence(this)
            .AppendInterval(initialDelay)
            .AppendCallback([this] {
                Tweens::Fade(*spine, 1, fadeSeconds);
                spine->Play(spineAsset->animationName, Playback::Once);
            })
            .AppendInterval(spine->Duration(spineAsset->animationName).value_or(1) + postAnimationDelay)
            .AppendCallback([this] { Tweens::Fade(*spine, 0, fadeSeconds); })
            .SetLoops(Tween::endless);
}

void LoanItemUnityView::PresentLoanItem(const ShopPackageItem& item, const VisualConfigsAttribute& visuals,
                                        SceneObject& parent) {
    if (!item.loanDuration) return;
    auto& view = *Instantiate<LoanItemUnityView>(parent);
    view.timerText->SetText(data::LoanText(*item.loanDuration));
    view.bannerBackgroundImage->Show(visuals.Url(ShopPicture::LoanBanner));
    view.timerIconImage->Show(visuals.Url(ShopPicture::LoanTimerIcon));
}

void ShopItemFrameUnityView::Present(const ShopPackageItem& item, PresentationType presentation,
                                     const std::string& amount) {
    // RevealItem() later grows the frame from this scale to 1. Without that call it stays
    // invisible.
    GetTransform().SetScale(0);
    backgroundImage->Show(item.frame.frameUrl);
    DisplayItem(item, presentation, *contentTransform);

    // The number in the item decides, while the text given as amount is what gets shown. A
    // currency with amount 0 has no badge.
    const bool hasAmount = item.IsCurrency() && item.amount != 0;
    amountImage->SetActive(hasAmount);
    if (!hasAmount) return;
    amountText->SetText(amount);
    amountImage->Show(item.frame.amountBackgroundUrl);
    if (item.frame.amountOutlineColor) {
        // The label's whole style is copied and only the outline replaced. The copy is a member
        // because the label keeps a pointer to it, which a local variable would leave dangling.
        amountStyle_ = amountText->Style();
        amountStyle_.outlineColor = *item.frame.amountOutlineColor;
        amountText->SetStyle(&amountStyle_);
    }
}

}  // namespace dezaz::shop::packages
