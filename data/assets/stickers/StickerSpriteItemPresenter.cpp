/*
 * Shows a sticker as a still picture, dimmed when the player does not own it. A bare sprite only
 * changes the picture and leaves asset as it was, so on a fresh presenter ReportTap finds no asset
 * and returns.
 */
#include "data/assets/stickers/StickerSpriteItemPresenter.h"

#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(StickerSpriteItemPresenter, Base(StickerItemPresenter), reactName, image, Operation(OnClick))

void StickerSpriteItemPresenter::Setup(std::shared_ptr<StickerAsset> sticker,
                                       Callback<const std::string&> clickAction) {
    StickerItemPresenter::Setup(std::move(sticker), std::move(clickAction));
    if (!asset->isOwned) image->SetColor(unownedTint);
}

void StickerSpriteItemPresenter::Setup(std::shared_ptr<StickerAsset> sticker) {
    // Null for a missing sticker as well as for one of another kind.
    const auto still = std::dynamic_pointer_cast<StickerSpriteAsset>(sticker);
    Expect(still, "The sticker is not a still picture");
    asset = std::move(sticker);
    image->SetSprite(still->sprite);
}

void StickerSpriteItemPresenter::Setup(Sprite sprite) {
    image->SetSprite(std::move(sprite));
    SetActive(true);
}

void StickerSpriteItemPresenter::SetFullSize() {
    // Stretches the object over its whole parent without margins, then shrinks it to 0.75 of that
    // size.
    GetTransform().SetAnchors({0, 0}, {1, 1});
    GetTransform().SetOffsets({}, {});
    GetTransform().SetScale(fullSizeScale);
}

void StickerSpriteItemPresenter::OnClick() {
    ReportTap("این استیکر را از فروشگاه تهیه فرمایید", 1.5f);
}

}  // namespace dezaz::data
