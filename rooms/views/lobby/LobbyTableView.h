#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "rooms/domain/RoomEvents.h"

namespace dezaz::rooms {

class InLobbyPlayerView;
class RoomLobbyViewModel;
class RoomSeat;

// The seats of a lobby, and what is thrown and shown between them.
class LobbyTableView final : public Component {
public:
    void SetLobby(std::shared_ptr<RoomLobbyViewModel> lobby);
    // Makes the seats equal to the lobby's state, from whatever they show. Nobody moves who need not.
    void Reconcile();
    // Null when he is not shown.
    RoomSeat* SeatOf(std::string_view uuid) const;

private:
    REFLECTED(LobbyTableView)

    std::vector<RoomSeat*> AllSeats() const;
    RoomSeat* FreePlayerSeat() const;
    void FreeSeatsOfThoseWhoLeft();
    void SeatOwner();
    void Seat(const PlayerDto& player, RoomSeat& seat);
    void OpenMenu(const InLobbyPlayerView& view);
    void OpenEmotePanel(const InLobbyPlayerView& view);

    RoomSeat* SeatOrAnyOf(std::string_view uuid) const;
    void OnReactionReceived(const RoomTableActionEvent& event);
    void OnStickerReceived(const RoomTableActionEvent& event);
    void OnEmoteReceived(const RoomTableActionEvent& event);
    void ShowLastReceivedEmote(std::string_view uuid);

    Ref<RoomSeat> ownerSeat;
    // In the order in which they are filled.
    std::vector<Ref<RoomSeat>> playerSeats;
    Ref<RoomSeat> godSeat;
    Ref<SceneObject> effects;
    std::shared_ptr<RoomLobbyViewModel> lobby_;
};

}  // namespace dezaz::rooms
