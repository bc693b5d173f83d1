#pragma once

#include <optional>
#include <string>

#include "engine/base/DateTime.h"
#include "engine/base/Signal.h"
#include "rooms/domain/PlayerDto.h"
#include "rooms/service/ToastService.h"

namespace dezaz::rooms {

// What has happened in a lobby.
struct RoomLobbyStateSignals {
    // Members, seats, ready marks, requests, owner, game master, price or rights are no longer as last announced.
    Signal<> RoomStateChanged;
    Signal<const std::string&> RoomNameChanged;
    Signal<std::optional<DateTime>> ExpirationChanged;
    Signal<const std::string&> RoomTypeResolved;
    Signal<> RoomUpgradedToVipReceived;
    Signal<const PlayerDto& /*previous*/, const PlayerDto& /*next*/> OwnershipChanged;
    Signal<> TableJoinRequestAdded;
    Signal<const PlayerDto&> RoomClosedReceived;

    Signal<bool> RequestSendingChanged;
    Signal<bool> ReadyRequestSendingChanged;
    Signal<> ReadyButtonCooldownStarted;
    Signal<const std::string& /*detail*/> MatchStartSucceeded;
    Signal<const std::string& /*error*/> MatchStartFailed;
};

// What a lobby wants shown or done. Its screen hands these to the navigation.
struct RoomLobbyRequestSignals {
    Signal<const PlayerDto&> ForceJoinPlayerToTableRequested;
    Signal<const std::string& /*requestUuid*/> ShowGodhoodRequestPopupRequested;
    Signal<const PlayerDto& /*payer*/> ShowRoomFeePaidRequested;
    Signal<> ShowPayGameFeeConfirmRequested;
    Signal<> ShowStartMatchConfirmRequested;
    Signal<> ShowMatchStartedNotAtTableRequested;
    Signal<> TryTransferOwnershipRequested;
    Signal<> ShowStickerPanelRequested;
    Signal<> ShareInviteRequested;
    Signal<> ToggleLocalMicrophoneRequested;
    Signal<> OpenRoomRequestsRequested;
    Signal<> ShowRoomSettingsRequested;
    Signal<> ShowRoomInspectorRequested;
    Signal<> ShowTableJoinRequestSentPopupRequested;
    Signal<const std::string&> ShowTableJoinRequestFailedPopupRequested;
    Signal<const std::string&, ToastType> ShowTableJoinRequestResultToastRequested;
    Signal<> ShowRoomRemovedPopupRequested;
    Signal<> ShowRoomKickedPopupRequested;
    Signal<> ShowRoomBannedPopupRequested;
    Signal<> ShowTableKickedPopupRequested;
};

}  // namespace dezaz::rooms
