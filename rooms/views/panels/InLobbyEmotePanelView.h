#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "rooms/domain/PlayerDto.h"
#include "rooms/views/View.h"
#include "rooms/views/panels/InLobbyBubbleView.h"

namespace dezaz {
class Label;
class LoadStateView;
}  // namespace dezaz

namespace dezaz::rooms {

// The emotes that the player can throw at one member, with what he has to pay for them.
class InLobbyEmotePanelView final : public SeatBubbleView {
public:
    void Open(const SceneObject& seat, const PlayerDto& target);

private:
    REFLECTED(InLobbyEmotePanelView)
    Task<> Load(int targetPlayerId);

    Ref<Label> coinText;
    Ref<Label> gemText;
    Ref<LoadStateView> state;
    Ref<SceneObject> optionHolder;
};

}  // namespace dezaz::rooms
