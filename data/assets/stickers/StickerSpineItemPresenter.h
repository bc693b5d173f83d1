#pragma once

#include "data/assets/stickers/StickerItemPresenter.h"
#include "engine/reflect/Reflected.h"

namespace dezaz {
class SkeletonGraphic;
}

namespace dezaz::data {

// Shows a StickerSpineAsset. Once set up, it starts the animation anew each time its object is enabled.
class StickerSpineItemPresenter final : public StickerItemPresenter {
    REFLECTED(StickerSpineItemPresenter)

public:
    void Setup(std::shared_ptr<StickerAsset> sticker, Callback<const std::string&> clickAction) override;
    void Setup(std::shared_ptr<StickerAsset> sticker) override;
    void SetFullSize() override { GetTransform().SetScale(fullSizeScale); }
    void ShowSticker() override;
    void OnClick();

private:
    void OnEnabled() override;

    Ref<SkeletonGraphic> skeletonUI;
    std::string animationState;
    bool canShow = false;
};

}  // namespace dezaz::data
