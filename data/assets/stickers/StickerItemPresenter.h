#pragma once

#include "data/assets/resolution/StickerAsset.h"
#include "data/services/widgets/BasePresenter.h"

namespace dezaz {
class Button;
}

namespace dezaz::data {

// One sticker of a picker. Set the asset's isOwned before Setup: the look does not follow later changes.
class StickerItemPresenter : public BasePresenter {
public:
    // The callback gets the sticker's id.
    virtual void Setup(std::shared_ptr<data::StickerAsset> sticker, Callback<const std::string&> clickAction);
    virtual void Setup(std::shared_ptr<data::StickerAsset> sticker) = 0;
    // For the enlarged preview.
    virtual void SetFullSize() = 0;
    virtual void ShowSticker() = 0;

    Ref<Button> sendButton;
    Callback<int> sendSticker;
    Action onClose;

protected:
    static constexpr Color unownedTint{0.275f, 0.275f, 0.275f, 1};
    static constexpr float fullSizeScale = 0.75f;

    // Reports the tap, or shows the toast when the player does not own the sticker.
    void ReportTap(std::string_view unownedToast, float toastSeconds) const;

    Callback<const std::string&> onClick;
    std::shared_ptr<data::StickerAsset> asset;
};

}  // namespace dezaz::data
