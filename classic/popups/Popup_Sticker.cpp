/*
 * Fills a picker with the player's stickers and sends at most one for each setup. A tap reaches
 * OnSendSticker through the item's callback; it sends the sticker, raises two events, closes the
 * popup, tells the opener and then moves the sticker to the front of the stored inventory.
 * Extending only changes the height of the list.
 */
#include "classic/popups/Popup_Sticker.h"

#include <algorithm>
#include <utility>

#include "data/assets/resolution/StickerAsset.h"
#include "data/assets/stickers/StickerSpineItemPresenter.h"
#include "data/assets/stickers/StickerSpriteItemPresenter.h"
#include "data/services/wallet/InventoryStickerContainer.h"
#include "data/store/DataFields.h"
#include "engine/base/Lists.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"

namespace dezaz::classic {

namespace {

constexpr std::size_t stickersInTwoRows = 8;
constexpr float tallestPicker = 1100;

void MoveStickerToFront(const std::string& uniqueId) {
    auto& field = data::Field<data::StickerInventory>();
    std::vector<std::string> owned = field.value;
    // An id that isn't in the inventory leaves the field unwritten, so a sticker is moved and
    // never added. Of a, b, c, using c stores c, a, b.
    if (!RemoveFirst(owned, uniqueId)) return;
    owned.insert(owned.begin(), uniqueId);
    field.SetValue(std::move(owned));
}

}  // namespace

REFLECT(Popup_Sticker, Base(foundation::BasePopup), list, stickerContainer, extendButton, Operation(OnExtendPopup))

void Popup_Sticker::Setup(Callback<const std::string&> onSend, Action onSent) {
    sendSticker = std::move(onSend);
    closeStickerPopup = std::move(onSent);
    const auto stickers = data::InventoryStickerContainer().GetStickers();
    if (stickers.empty()) return Close();

    for (const auto& sticker : stickers) {
        const bool isAnimated = sticker->GetSuitableType() == data::StickerType::Spine;
        const Template look = Template::Find(isAnimated ? "StickerSpineItemPresenter" : "StickerSpriteItemPresenter");
        Instantiate<data::StickerItemPresenter>(look, stickerContainer)
            ->Setup(sticker, Bind(this, &Popup_Sticker::OnSendSticker));
    }
    // Eight stickers still fit the two rows; the ninth brings up the button.
    extendButton->SetActive(stickers.size() > stickersInTwoRows);
}

void Popup_Sticker::OnSendSticker(const std::string& uniqueId) {
    if (!sendSticker) return;
    // The member is emptied before the call, so a second tap, even one made during the callback,
    // stops at the check above.
    Call(std::exchange(sendSticker, {}), uniqueId);
    foundation::Events().Propagate(foundation::micro_events::OnUseSticker(), this);
    foundation::Events().Propagate(foundation::micro_events::OnSendSticker(), this);
    Close({}, 0);
    Call(closeStickerPopup);
    MoveStickerToFront(uniqueId);
}

void Popup_Sticker::OnExtendPopup() {
    // The list grows to the height of its content but no further than the limit: content of 900
    // opens to 900, content of 1500 to 1100.
    const float height = std::min(stickerContainer->GetTransform().Size().y, tallestPicker);
    Tweens::FromTo(this, list->GetTransform().Size().y, height, 0.5f,
                   [this](float now) { list->GetTransform().SetOwnLength(1, now); });
    Tweens::Scale(*extendButton, 0, 0.3f);
}

}  // namespace dezaz::classic
