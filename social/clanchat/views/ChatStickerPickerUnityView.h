/*
 * Declares a sticker cell that can be tapped and the panel that holds such cells in a grid. The
 * panel listens to its own cells and emits StickerSelected, so its users connect to the panel
 * alone. OnCreated has to run before the first SetStickers, because it builds the pool.
 */
#pragma once

#include "engine/base/Signal.h"
#include "engine/reflect/Reflected.h"
#include "social/clanchat/application/ChatGateway.h"
#include "social/clanchat/views/ChatComponentPool.h"

namespace dezaz::social::clanchat {

class ChatStickerRenderer;

class ChatStickerCellUnityView final : public Component {
public:
    void Bind(const ChatStickerOption& sticker);
    void OnReleaseToPool();

    Signal<const ChatStickerOption&> Clicked;

private:
    REFLECTED(ChatStickerCellUnityView)

    void OnTap() { Clicked.Emit(sticker_); }

    Ref<ChatStickerRenderer> stickerRenderer;
    // A copy, so a tap can still report the sticker after the list given to SetStickers is gone.
    ChatStickerOption sticker_;
};

// The panel of the player's stickers. A choice hides it, as does a tap beside it.
class ChatStickerPickerUnityView final : public Component {
public:
    bool IsVisible() const { return panelRoot->IsActiveSelf(); }
    void Show() { panelRoot->SetActive(true); }
    void Hide() { panelRoot->SetActive(false); }
    void SetStickers(const std::vector<ChatStickerOption>& stickers);

    Signal<const ChatStickerOption&> StickerSelected;

private:
    REFLECTED(ChatStickerPickerUnityView)

    void OnCreated() override { cellPool_.emplace(cellPrefab, *poolRoot, prewarmCount); }
    void OnCellClicked(const ChatStickerOption& sticker);

    Ref<SceneObject> panelRoot, gridRoot, emptyNotice, poolRoot;
    Template cellPrefab;
    int prewarmCount = 8;
    // Empty until OnCreated, which builds it from the reflected cellPrefab, poolRoot and
    // prewarmCount.
    std::optional<ChatComponentPool<ChatStickerCellUnityView>> cellPool_;
    // The cells now in use, in the order of the stickers; the next SetStickers releases exactly
    // these.
    std::vector<Ref<ChatStickerCellUnityView>> activeCells_;
};

}  // namespace dezaz::social::clanchat
