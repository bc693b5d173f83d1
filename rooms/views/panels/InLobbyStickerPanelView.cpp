/*
 * Opens a sheet with a short pop and fills it with sticker slots once their data has loaded. Open
 * gives its callback to Load and keeps a copy for the retry, so a sticker sent after a failed
 * first try still reports back. A tap closes the sheet, sends the sticker and then runs that
 * callback.
 */
#include "rooms/views/panels/InLobbyStickerPanelView.h"

#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "match/assets/SharedAssets.h"
#include "match/board/reactions/StickerViews.h"
#include "rooms/viewmodels/panels/TableGestures.h"
#include "rooms/views/lobby/SeatGestureViews.h"

namespace dezaz::rooms {

REFLECT(InLobbyStickerPanelView, Base(View), sheet, state, stickerSlotsContainer)

void InLobbyStickerPanelView::Open(Action onStickerSent) {
    Show();
    sheet->GetTransform().SetScale(0.7f);
    Tweens::Scale(*sheet, 1, 0.25f).SetEase(Ease::OutBack);
    state->onRetry.Connect(this, [this, onStickerSent] { Load(onStickerSent); });
    Load(std::move(onStickerSent));
}

Task<> InLobbyStickerPanelView::Load(Action onStickerSent) {
    std::vector<StickerPanelItem> items;
    try {
        items = co_await LoadStickerPanelItems();
    } catch (const std::exception&) {
        co_return state->ShowFailed();
    }
    for (const StickerPanelItem& item : items) {
        const auto sticker = FindLobbySticker(item.Id);
        if (!sticker) continue;
        auto& slot = *Instantiate<match::StickerSlotView>(stickerSlotsContainer);
        slot.GetObject().SetName("Sticker_" + item.Id);
        slot.SetStickerAsset(*sticker);
        // Without a SendIdentifier there is nothing to send, so the slot is shown as not owned and
        // gets no click action.
        if (IsBlank(item.SendIdentifier)) {
            slot.MarkAsNotOwned();
            continue;
        }
        slot.SetClickAction([this, item, onStickerSent] {
            Close();
            SendSticker(item.SendIdentifier);
            Call(onStickerSent);
        });
    }
    // Counts the slots in the container, not the items, because items without a matching sticker
    // were skipped: 5 items with 2 unknown add 3 slots.
    state->ShowLoaded(stickerSlotsContainer->ChildCount());
}

}  // namespace dezaz::rooms
