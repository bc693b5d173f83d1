/*
 * Declares a dialog that Initialize fills from a PlayerDto and that then reacts to its two
 * buttons. The Ref members are the scene parts it writes into.
 */
#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "rooms/domain/PlayerDto.h"
#include "rooms/service/BusyFlag.h"
#include "rooms/views/RoomDialog.h"

namespace dezaz {
class Button;
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::rooms {

// Another member's card.
class InLobbyProfileView final : public RoomDialog {
public:
    static constexpr auto category = ViewCategory::Shared;

    void Initialize(const PlayerDto& player);

private:
    REFLECTED(InLobbyProfileView)
    Task<> RequestAddFriend(int playerId);

    Ref<Button> addFriendButton;
    Ref<Button> copyButton;
    Ref<Image> avatarImage;
    Ref<Label> playerNameText;
    Ref<Label> velkorIdText;
    Ref<Label> cupCountText;
    Ref<Label> medalCountText;
    Ref<SceneObject> medalObjectContainer;
    Ref<Label> cityWinCountText;
    Ref<Label> dezazWinCountText;
    Ref<Label> wizardWinCountText;
    // Shared by all taps on the friend button, so it has to live in the view and not in the
    // coroutine.
    BusyFlag befriending_;
};

}  // namespace dezaz::rooms
