#pragma once

#include <optional>

#include "engine/base/DateTime.h"
#include "engine/reflect/Reflected.h"
#include "engine/tween/Tween.h"
#include "rooms/domain/RoomEnums.h"
#include "rooms/views/View.h"

namespace dezaz {
class Button;
class Label;
}  // namespace dezaz

namespace dezaz::data {
class CountdownLabel;
}

namespace dezaz::rooms {

class CooldownFill;
class ExplicitPermissionView;
class LobbyTableView;
class RoomLobbyViewModel;
class RoomPresenceView;
class RoomReadyActionView;
class RoomStartView;

// The screen of one lobby. It keeps no state of the room, and hands the lobby's requests to the navigation.
class RoomLobbyView final : public View {
public:
    static constexpr auto category = ViewCategory::RoomLobby;

    // Once: every lobby gets a screen of its own.
    void Initialize(std::shared_ptr<RoomLobbyViewModel> lobby);
    // Does not leave the room. Any other end of the screen does.
    void Close() override;
    void OnBack() override { OnActionTapped(RoomActionType::Settings); }

private:
    REFLECTED(RoomLobbyView)
    void OnEnabled() override;
    void OnDestroyed() override { OnApplicationQuit(); }
    void OnApplicationQuit() override;

    void FollowState();
    void ForwardRequests();
    void BindButtons();
    void Refresh();
    void RefreshButtons();
    void RefreshMicrophone();
    void ShowExpiration(std::optional<DateTime> expiration);
    void OnActionTapped(RoomActionType action);
    void OnStartTapped();
    void StartReactionCooldown();
    void ShowStickerPanel();

    Ref<LobbyTableView> table;
    Ref<RoomStartView> start;
    Ref<RoomPresenceView> roomInspector;
    Ref<RoomReadyActionView> ready;
    Ref<Button> roomNameButton;
    Ref<Label> roomNameText;
    Ref<data::CountdownLabel> remainingRoomTimerText;
    Ref<Button> sponsor;
    Ref<Button> requestSeat;
    Ref<CooldownFill> likeCooldown;
    Ref<CooldownFill> dislikeCooldown;
    Ref<CooldownFill> stickerCooldown;
    Ref<SceneObject> playerMicrophoneActiveShineObject;

    std::shared_ptr<RoomLobbyViewModel> lobby_;
    Tween requestSeatCooldown_;
    bool isClosed_ = false;
};

}  // namespace dezaz::rooms
