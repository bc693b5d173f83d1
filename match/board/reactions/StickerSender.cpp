/*
 * Fills the sticker panel from the player's inventory and sends the sticker that is tapped. The
 * slots are made once, in the constructor, so later changes to the inventory do not reach the
 * panel. After that the footer button opens the panel, and sending or resetting closes it.
 */
#include "match/board/reactions/StickerSender.h"

#include <set>

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "data/store/RecordFields.h"
#include "engine/base/Lists.h"
#include "engine/templates/Instantiate.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/assets/SharedAssets.h"
#include "match/board/reactions/StickerViews.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/api/GameServer.h"
#include "match/link/contract/DayRequests.h"
#include "shop/inventory/api/InventoryServices.h"

namespace dezaz::match {

StickerSender::StickerSender(MatchScene& scene)
    : scene_(scene), panel_(Instantiate<StickerPanelView>(scene.PopupLayer())) {
    scene.Get<StickerPanelButtonView>().SetClickAction(Bind(panel_.Get(), &StickerPanelView::Show));
    AddOwnedStickers();
}

void StickerSender::AddOwnedStickers() {
    // Without a loan record the list is empty, and no slot gets the loan icon.
    const auto loans =
        data::Field<data::LoanInventoryItems<data::Sticker>>().value.value_or(std::vector<data::Sticker>());
    std::set<std::string> added;
    const auto& sorter = foundation::ServiceLocator::Find<shop::InventoryDataSorterService>();
    for (const std::string& id :
         sorter.Sorted(shop::SortedItems::Stickers, data::Field<data::StickerInventory>().value, std::identity())) {
        const StickerAsset* sticker = scene_.Assets<StickerAssetContainer>().GetAsset(id);
        // The asset is checked first, so an id without one never gets a slot. A repeated id fails
        // to insert: "a", "a", "b" gives two slots.
        if (!sticker || !added.insert(id).second) continue;
        StickerSlotView& slot = panel_->AddSlot(*sticker);
        // The id is captured by value, since the tap comes long after the loop variable has gone.
        slot.SetClickAction(Bind(this, [this, id] { OnSendSticker(id); }));
        // A loan is matched by its slug, which has to equal the inventory id.
        if (FindIf(loans, [&](const data::Sticker& loan) { return loan.Slug == id; })) slot.ShowLoanIcon();
    }
}

void StickerSender::SetButtonVisible(bool isVisible) {
    scene_.Get<StickerPanelButtonView>().SetVisible(isVisible);
}

void StickerSender::ResetView() {
    // An open panel does not close with its button, so a reset has to hide both.
    SetButtonVisible(false);
    panel_->Hide();
}

void StickerSender::OnSendSticker(const std::string& stickerId) {
    scene_.Send(PlayerStickerRequest{{}, stickerId});
    panel_->Hide();
}

}  // namespace dezaz::match
