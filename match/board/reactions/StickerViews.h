#pragma once

#include "engine/tween/Tween.h"
#include "match/board/views/ShownOrHiddenView.h"

namespace dezaz {
class Image;
class SkeletonGraphic;
}  // namespace dezaz

namespace dezaz::match {

struct StickerAsset;

// A sticker, still or moving.
class StickerPicture final : public Component {
public:
    void Show(const StickerAsset& sticker);
    void SetTint(Color tint);

private:
    REFLECTED(StickerPicture)
    Ref<Image> stickerImage;
    Ref<SkeletonGraphic> stickerSpine;
};

class StickerSlotView final : public ButtonView {
public:
    void SetStickerAsset(const StickerAsset& sticker) { picture->Show(sticker); }
    void ShowLoanIcon() { loanIcon->SetActive(true); }
    // Darkens the sticker, and makes a tap say that the player does not have it.
    void MarkAsNotOwned();

private:
    REFLECTED(StickerSlotView)
    void ToggleNonInventoryBubble();

    Ref<StickerPicture> picture;
    Ref<SceneObject> loanIcon;
    Ref<SceneObject> nonInventoryBubble;
    Color nonInventoryStickerColorOverlay;
    Sequence bubble_;
};

class StickerPanelButtonView final : public ButtonView {};

// A sheet above the footer. A tap beside it closes it.
class StickerPanelView final : public ShownOrHiddenView {
public:
    StickerSlotView& AddSlot(const StickerAsset& sticker);
    void Show() override;

private:
    REFLECTED(StickerPanelView)
    Ref<SceneObject> sheet;
    Ref<SceneObject> stickerSlotsContainer;
    Ref<SceneObject> emptyNotice;
};

}  // namespace dezaz::match
