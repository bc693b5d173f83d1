#pragma once

#include "engine/reflect/Reflected.h"
#include "rooms/views/lobby/MemberCardView.h"

namespace dezaz {
class Button;
}  // namespace dezaz

namespace dezaz::rooms {

// A row of the inspector. Rows are used again for other members.
class RoomInspectorRowView : public MemberCardView {
public:
    // The key is the member's uuid, or that of his request.
    virtual void Setup(const std::string& key, const PlayerDto& player, RoomLobbyViewModel& lobby) = 0;
};

class InLobbyRoomPlayerSpectatorView final : public RoomInspectorRowView {
public:
    void Setup(const std::string& key, const PlayerDto& player, RoomLobbyViewModel& lobby) override;

private:
    REFLECTED(InLobbyRoomPlayerSpectatorView)
    Ref<Button> clickButton;
    Ref<SceneObject> menuMark;
};

class InLobbyRoomTablePlayerView final : public RoomInspectorRowView {
public:
    void Setup(const std::string& key, const PlayerDto& player, RoomLobbyViewModel& lobby) override;

private:
    REFLECTED(InLobbyRoomTablePlayerView)
    Ref<Button> kickButton;
};

class InLobbyRoomTablePlayerRequestView final : public RoomInspectorRowView {
public:
    void Setup(const std::string& key, const PlayerDto& player, RoomLobbyViewModel& lobby) override;

private:
    REFLECTED(InLobbyRoomTablePlayerRequestView)
    Ref<Button> acceptButton;
    Ref<Button> rejectButton;
};

}  // namespace dezaz::rooms
