/*
 * Fills the sticker panel with pooled cells and passes the player's choice on. SetStickers gives
 * the old cells back, takes one for each sticker and connects it. A tap then goes from the cell's
 * Clicked through OnCellClicked to StickerSelected.
 */
#include "social/clanchat/views/ChatStickerPickerUnityView.h"

#include "engine/reflect/Reflect.h"
#include "social/clanchat/views/ChatItemViews.h"

namespace dezaz::social::clanchat {

REFLECT(ChatStickerCellUnityView, Base(Component), stickerRenderer, Operation(OnTap))
REFLECT(ChatStickerPickerUnityView, Base(Component), panelRoot, gridRoot, emptyNotice, poolRoot, cellPrefab,
        prewarmCount, Operation(Hide))

void ChatStickerCellUnityView::Bind(const ChatStickerOption& sticker) {
    sticker_ = sticker;
    stickerRenderer->Render(sticker.stickerSlug);
}

void ChatStickerCellUnityView::OnReleaseToPool() {
    stickerRenderer->Release();
    // SetStickers connects a cell each time it takes one, so a connection kept here would report
    // one tap twice.
    Clicked.DisconnectAll();
}

void ChatStickerPickerUnityView::SetStickers(const std::vector<ChatStickerOption>& stickers) {
    // The exchange empties activeCells_ before the first release, so the list never holds a cell
    // that has gone back.
    for (const auto& cell : std::exchange(activeCells_, {})) cellPool_->Release(*cell);
    for (const ChatStickerOption& sticker : stickers) {
        ChatStickerCellUnityView& cell = cellPool_->Get(*gridRoot);
        cell.Clicked.Connect(this, &ChatStickerPickerUnityView::OnCellClicked);
        cell.Bind(sticker);
        activeCells_.push_back(&cell);
    }
    emptyNotice->SetActive(stickers.empty());
}

void ChatStickerPickerUnityView::OnCellClicked(const ChatStickerOption& sticker) {
    // Hidden first, so that whoever hears StickerSelected already finds the panel closed.
    Hide();
    StickerSelected.Emit(sticker);
}

}  // namespace dezaz::social::clanchat
