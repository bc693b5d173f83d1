/*
 * Holds one room's id and plan offer, both fixed at construction, and a flag that lets one
 * purchase run at a time.
 */
#pragma once

#include "rooms/service/BusyFlag.h"
#include "rooms/viewmodels/create/PlanOffer.h"

namespace dezaz::rooms {

class RoomConvertToVipViewModel final : public Object {
public:
    RoomConvertToVipViewModel(std::string roomId, PlanOffer offer)
        : Offer(std::move(offer)), roomId_(std::move(roomId)) {}

    Task<> ConvertToVip(int pricingId);

    const PlanOffer Offer;
    BusyFlag Purchasing;

private:
    const std::string roomId_;
};

}  // namespace dezaz::rooms
