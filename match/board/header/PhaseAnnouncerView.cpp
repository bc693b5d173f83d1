/*
 * Opens and closes a banner over a dimmed background, with a picture or an animated figure, cards
 * and a typed title. Content and title are set first; ShowPhaseAnnouncerView then types the title
 * once the opening is done. Opening and closing share one animation, so each cuts the other short.
 */
#include "match/board/header/PhaseAnnouncerView.h"

#include "engine/async/Tasks.h"
#include "engine/base/Strings.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "match/assets/AuthoredAssets.h"
#include "match/board/views/TypedText.h"

namespace dezaz::match {

REFLECT(PhaseAnnouncerView, stage, backgroundImage, content, picture, figure, cards, titleText,
        openPopupAnimationDuration, backgroundAlpha)
REFLECT(PhaseAnnouncerViewFactory)

void PhaseAnnouncerView::SetContent(const PhaseAnnouncerAsset& asset) {
    // The figure wins when the asset has both, and with neither both stay hidden.
    const bool hasFigure = asset.skeletonDataAsset != nullptr;
    figure->SetActive(hasFigure);
    picture->SetActive(!hasFigure && asset.sprite);
    picture->SetSprite(asset.sprite);
    figure->SetSkeleton(asset.skeletonDataAsset);
    if (hasFigure) figure->Play(asset.spineAnimation);
}

SceneObject& PhaseAnnouncerView::GetContentViewPlacement() {
    // Cards can be left over from a banner whose closing was cut short, since only the end of the
    // closing destroys them.
    cards->DestroyChildren();
    cards->SetActive(true);
    return *cards;
}

void PhaseAnnouncerView::SetTitleText(std::string text) {
    titleText->Clear();
    // Only kept here; the typing waits for the banner to open.
    title_ = std::move(text);
}

void PhaseAnnouncerView::ShowPhaseAnnouncerView() {
    GetObject().SetAsLastSibling();
    stage->SetActive(true);
    titleText->Clear();
    Animate(1, backgroundAlpha, [this] { titleText->Type(ToPersianDigits(title_), typingDuration_); });
}

Task<> PhaseAnnouncerView::HidePhaseAnnouncerView() {
    Animate(0, 0, [this] {
        stage->SetActive(false);
        cards->DestroyChildren();
    });
    // Waits by time and not on the sequence, so the task still ends when a new banner kills the
    // closing.
    return Delay(1000 * openPopupAnimationDuration);
}

// A closing that is cut short must not go on to hide the next banner.
void PhaseAnnouncerView::Animate(float scale, float dimming, Action onComplete) {
    animation_.Kill();
    animation_ =
        Sequence(this)
            .Join(Tweens::Scale(*content, scale, openPopupAnimationDuration))
            .Join(Tweens::Fade(*backgroundImage, dimming, openPopupAnimationDuration).SetEase(Ease::InOutQuad));
    animation_.OnComplete(std::move(onComplete));
}

PhaseAnnouncerView& PhaseAnnouncerViewFactory::GetOrCreate(BannerKind kind) {
    // A reference into the map, so the view made below is stored there and later calls for that
    // kind get the same one.
    Ref<PhaseAnnouncerView>& view = views_[kind];
    if (!view) view = Instantiate<PhaseAnnouncerView>(this);
    return *view;
}

}  // namespace dezaz::match
