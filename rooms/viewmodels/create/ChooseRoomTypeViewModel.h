#pragma once

#include "engine/base/Signal.h"
#include "rooms/domain/RoomSummary.h"
#include "rooms/service/BusyFlag.h"
#include "rooms/viewmodels/create/PlanOffer.h"

namespace dezaz::rooms {

// The second step of making a room: the plan is paid for, and the room made.
class ChooseRoomTypeViewModel final : public Object {
public:
    ChooseRoomTypeViewModel(CreateRoomDto request, PlanOffer offer)
        : Offer(std::move(offer)), request_(std::move(request)) {}

    // During the tour nothing is sent or paid, and the room is a made-up one.
    Task<> PurchasePlan(int pricingId);

    const PlanOffer Offer;
    BusyFlag Purchasing;
    // The overlay is still up then; the lobby takes it down.
    Signal<const RoomSummary&> RoomCreated;
    Signal<const std::string& /*text*/, const std::string& /*code*/> CreationFailed;

private:
    bool ChoosePrice(int pricingId);
    RoomSummary BuildTutorialRoomSummary() const;

    CreateRoomDto request_;
};

}  // namespace dezaz::rooms
