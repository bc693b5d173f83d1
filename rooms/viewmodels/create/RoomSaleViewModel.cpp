/*
 * Asks the room sale service for the sale and drops one whose discount is zero or below.
 */
#include "rooms/viewmodels/create/RoomSaleViewModel.h"

#include "rooms/app/ServiceContainer.h"

namespace dezaz::rooms {

Task<std::optional<RoomSale>> RoomSaleViewModel::Fetch(bool isVipRoom) {
    const auto sale = co_await Services().roomSaleService->GetRoomSale(isVipRoom);
    co_return sale && sale->DiscountPercent > 0 ? sale : std::nullopt;
}

}  // namespace dezaz::rooms
