/*
 * Draws stickers and the panel that holds them. A picture chooses between a still image and an
 * animated skeleton, a slot wraps the picture in a button, and the panel makes slots on request.
 * The caller gets each new slot back to give it its click action and loan icon.
 */
#include "match/board/reactions/StickerViews.h"

#include "engine/graphics/GraphicsCodecs.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "match/assets/SharedAssets.h"

namespace dezaz::match {

REFLECT(StickerPicture, stickerImage, stickerSpine)
REFLECT(StickerSlotView, Base(ButtonView), picture, loanIcon, nonInventoryBubble, nonInventoryStickerColorOverlay)
REFLECT(StickerPanelButtonView, Base(ButtonView))
REFLECT(StickerPanelView, Base(ShownOrHiddenView), sheet, stickerSlotsContainer, emptyNotice, Operation(Hide))

void StickerPicture::Show(const StickerAsset& sticker) {
    // A skeleton that lacks the named animation counts as still, so the sprite is shown instead of
    // a figure that cannot play.
    const bool moves = sticker.skeletonData && sticker.skeletonData->FindAnimation(sticker.animationState);
    stickerSpine->SetActive(moves);
    stickerImage->SetActive(!moves);
    stickerImage->SetSprite(sticker.sprite);
    stickerSpine->SetSkeleton(sticker.skeletonData);
    if (moves) stickerSpine->Play(sticker.animationState);
}

// Both graphics are tinted, so the colour holds whichever of them is active.
void StickerPicture::SetTint(Color tint) {
    stickerImage->SetColor(tint);
    stickerSpine->SetColor(tint);
}

void StickerSlotView::MarkAsNotOwned() {
    picture->SetTint(nonInventoryStickerColorOverlay);
    // Takes the place of a click action set before, so a tap only toggles the bubble.
    SetClickAction([this] { ToggleNonInventoryBubble(); });
}

void StickerSlotView::ToggleNonInventoryBubble() {
    // Read before the kill, which would make the sequence inactive and lose the answer.
    const bool wasShown = bubble_.IsActive();
    bubble_.Kill();
    // Used in one of two ways. If the bubble was up, this tween runs by itself and closes it now;
    // otherwise it joins the sequence at 2 seconds, so an untouched bubble is gone after 2.3.
    const Tween shrink = Tweens::Scale(*nonInventoryBubble, 0, 0.3f).SetEase(Ease::InBack);
    if (wasShown) return;
    bubble_ =
        Sequence(this).Append(Tweens::Scale(*nonInventoryBubble, 1, 0.3f).SetEase(Ease::OutBack)).Insert(2, shrink);
}

StickerSlotView& StickerPanelView::AddSlot(const StickerAsset& sticker) {
    // The notice goes with the first slot, so a panel that is given no stickers keeps it.
    emptyNotice->SetActive(false);
    auto& slot = *Instantiate<StickerSlotView>(stickerSlotsContainer);
    slot.GetObject().SetName("Sticker_" + sticker.id);
    slot.SetStickerAsset(sticker);
    return slot;
}

void StickerPanelView::Show() {
    ShownOrHiddenView::Show();
    // A quick reopening must not leave two tweens scaling the sheet.
    Tweens::KillAll(sheet.Get());
    sheet->GetTransform().SetScale(0.7f);
    Tweens::Scale(*sheet, 1, 0.25f).SetEase(Ease::OutBack);
}

}  // namespace dezaz::match
