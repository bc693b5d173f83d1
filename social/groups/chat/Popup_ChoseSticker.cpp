/*
 * Fills a popup with stickers and sends the tapped one into the chat on the screen. Load reads the
 * open group, because its inventory adds to the stickers that the container lists. StickersOffered
 * merges the two, and each sticker gets a cell whose tap comes back to onSendSticker, which hands
 * the id to the chat and closes the popup.
 */
#include "social/groups/chat/Popup_ChoseSticker.h"

#include "data/assets/stickers/StickerItemPresenter.h"
#include "data/services/wallet/InventoryStickerContainer.h"
#include "engine/base/Lists.h"
#include "engine/base/StableSort.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "social/groups/GroupBtnComponent.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/OpenGroup.h"
#include "social/groups/chat/GroupChatView.h"

namespace dezaz::social {

namespace {

// Those that can be sent come first.
data::InventoryStickerContainer::Stickers StickersOffered(const GroupResponse& group) {
    const data::InventoryStickerContainer container;
    auto stickers = container.GetStickers();
    for (const GroupInventory& item : group.Inventory) {
        const std::string& id = item.Type.Name;
        // An item counts as a sticker by its name alone, in any letter case: "StickerCat" and
        // "cat_spine" would pass, "Avatar3" would not.
        if (!Contains(ToLower(id), "sticker") && !Contains(ToLower(id), "spine")) continue;
        const auto* listed = FindIf(stickers, [&](const auto& sticker) { return sticker->assetId == id; });
        // A sticker that is already listed is only marked as owned. Any other is looked up by its
        // id and appended, or skipped if the container does not know it.
        const auto sticker = listed ? *listed : container.GetSticker(id);
        if (!sticker) continue;
        sticker->isOwned = true;
        if (!listed) stickers.push_back(sticker);
    }
    // The key is a bool, so std::greater puts true before false. Within each half the earlier
    // order stays.
    StableSort(stickers, std::greater(), [](const auto& sticker) { return sticker->isOwned; });
    return stickers;
}

const Variants stickerButtonVariants(
    Container::Social, "GroupBtn",
    {Cached<GroupBtn_OpenPopupService<Popup_ChoseSticker>>(Identifiers::GroupBtn::OpenChoseStickers)});

}  // namespace

REFLECT(Popup_ChoseSticker, Base(SocialBasePopup), state, Content, Operation(Load))

void Popup_ChoseSticker::Load() {
    GroupServer().RetrieveGroup(OpenGroupId(), Bind(this, &Popup_ChoseSticker::ShowStickers),
                                Bind(this, [this](const std::string&) { state->ShowFailed(); }));
}

void Popup_ChoseSticker::ShowStickers(const GroupResponse& group) {
    state->ShowContent();
    for (const auto& sticker : StickersOffered(group)) {
        const bool isAnimated = sticker->GetSuitableType() == data::StickerType::Spine;
        const Template look = Template::Find(isAnimated ? "StickerSpineItemPresenter" : "StickerSpriteItemPresenter");
        auto* cell = Instantiate<data::StickerItemPresenter>(look, Content);
        cell->GetObject().SetName("sticker_" + sticker->assetId);
        cell->Setup(sticker, Bind(this, &Popup_ChoseSticker::onSendSticker));
    }
}

void Popup_ChoseSticker::onSendSticker(const std::string& id) {
    // Only the first tap gets through, so a quick second one cannot send another sticker.
    if (std::exchange(hasSent_, true)) return;
    // The chat may have left the screen by now, and then the tap only closes the popup.
    if (auto* chat = GroupChatView::Current()) chat->OnSendSticker(id);
    Dismiss();
}

}  // namespace dezaz::social
