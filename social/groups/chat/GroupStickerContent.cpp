/*
 * Shows one sticker by its id through one of two presenters, the first for Spine stickers and the
 * second for all others, and switches the other off.
 */
#include "social/groups/chat/GroupStickerContent.h"

#include "data/assets/stickers/StickerItemPresenter.h"
#include "data/services/wallet/InventoryStickerContainer.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::social {

REFLECT(GroupStickerContent, Base(Component), stickerSpine, stickerSprite)

void GroupStickerContent::Show(const std::string& reactId) {
    if (std::exchange(shownId_, reactId) == reactId) return;
    const data::InventoryStickerContainer stickers;
    auto sticker = stickers.GetSticker(reactId);
    if (!sticker) sticker = stickers.GetSticker("Default");
    stickerSpine->SetActive(false);
    stickerSprite->SetActive(false);
    // With no default either, both presenters stay hidden. The id is remembered all the same, so
    // asking for it again does nothing.
    if (!sticker) return;
    const auto& presenter = sticker->GetSuitableType() == data::StickerType::Spine ? stickerSpine : stickerSprite;
    presenter->Setup(sticker);
    presenter->SetActive(true);
}

}  // namespace dezaz::social
