#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "rooms/views/View.h"

namespace dezaz {
class LoadStateView;
}  // namespace dezaz

namespace dezaz::rooms {

// The player's own stickers, on a sheet above the lobby's buttons.
class InLobbyStickerPanelView final : public View {
public:
    static constexpr auto category = ViewCategory::Shared;

    void Open(Action onStickerSent);

private:
    REFLECTED(InLobbyStickerPanelView)
    Task<> Load(Action onStickerSent);

    Ref<SceneObject> sheet;
    Ref<LoadStateView> state;
    Ref<SceneObject> stickerSlotsContainer;
};

}  // namespace dezaz::rooms
