#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "rooms/views/RoomDialog.h"
#include "rooms/views/lobby/MemberCardView.h"

namespace dezaz {
class Button;
class LoadStateView;
class RecyclingListView;
}  // namespace dezaz

namespace dezaz::rooms {

class RoomRequestsRowView final : public MemberCardView {
public:
    void Setup(const PlayerDto& requester, const Action& onAnswered);

private:
    REFLECTED(RoomRequestsRowView)
    Ref<Label> trophyText;
    Ref<Button> acceptButton;
    Ref<Button> rejectButton;
};

// Those who ask to enter the room. An answer only takes the row away; requests for a seat are the inspector's.
class RoomRequestsView final : public RoomDialog {
public:
    static constexpr auto category = ViewCategory::RoomLobby;

    Task<> Load();

private:
    REFLECTED(RoomRequestsView)
    void ShowRequests();
    void RequestInfo();

    Ref<LoadStateView> state;
    Ref<RecyclingListView> list;
    std::vector<PlayerDto> requests_;
};

}  // namespace dezaz::rooms
