#pragma once

#include "data/assets/stickers/StickerItemPresenter.h"
#include "engine/reflect/Reflected.h"

namespace dezaz {
class Image;
}

namespace dezaz::data {

enum class React { Like, Dislike, Laugh, Cry, Sunglasses, shame };
REFLECT_ENUM(React, Like, Dislike, Laugh, Cry, Sunglasses, shame)

// Shows a StickerSpriteAsset.
class StickerSpriteItemPresenter final : public StickerItemPresenter {
    REFLECTED(StickerSpriteItemPresenter)

public:
    void Setup(std::shared_ptr<StickerAsset> sticker, Callback<const std::string&> clickAction) override;
    void Setup(std::shared_ptr<StickerAsset> sticker) override;
    // A bare picture, whose taps do nothing.
    void Setup(Sprite sprite);
    void SetFullSize() override;
    // A still picture needs no start.
    void ShowSticker() override {}
    void OnClick();

    React reactName = React::Like;

private:
    Ref<Image> image;
};

}  // namespace dezaz::data
