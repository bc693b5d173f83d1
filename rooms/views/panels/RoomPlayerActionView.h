#pragma once

#include "engine/reflect/Reflected.h"
#include "rooms/viewmodels/panels/RoomPlayerActionViewModel.h"
#include "rooms/views/RoomDialog.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::rooms {

// A title over one button for each action. It serves for a member's menu and for the short settings of a guest.
class RoomPlayerActionView final : public RoomDialog {
public:
    static constexpr auto category = ViewCategory::RoomLobby;

    void Initialize(const RoomPlayerActionViewModel& viewModel);

private:
    REFLECTED(RoomPlayerActionView)
    Ref<Label> playerNameText;
    Ref<SceneObject> buttonActionHolder;
};

}  // namespace dezaz::rooms
