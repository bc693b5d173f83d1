#include "data/assets/stickers/StickerItemPresenter.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/ui/toast/ToastController.h"

namespace dezaz::data {

REFLECT(StickerItemPresenter, Base(Component), Optional(sendButton))

void StickerItemPresenter::Setup(std::shared_ptr<data::StickerAsset> sticker,
                                 Callback<const std::string&> clickAction) {
    Setup(std::move(sticker));
    onClick = std::move(clickAction);
}

void StickerItemPresenter::ReportTap(std::string_view unownedToast, float toastSeconds) const {
    if (!asset) return;
    if (!asset->isOwned) return foundation::Toast(std::string(unownedToast), toastSeconds);
    // A copy, since the picker may set this presenter up anew while it handles the tap.
    Call(onClick, std::string(asset->assetId));
}

}  // namespace dezaz::data
