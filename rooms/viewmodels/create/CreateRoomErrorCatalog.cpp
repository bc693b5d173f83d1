/*
 * Chooses the error popup's buttons by code: a lack of balance puts the shop first, and other
 * codes just close.
 */
#include "rooms/viewmodels/create/CreateRoomErrorCatalog.h"

#include "rooms/domain/RoomValues.h"

namespace dezaz::rooms {

std::vector<ErrorPopupAction> CreateRoomErrorCatalog::Resolve(std::string_view code) {
    if (code == CreateRoomErrorCodes::InsufficientBalance) return {ErrorPopupAction::GoToShop, ErrorPopupAction::Close};
    return {ErrorPopupAction::Close};
}

}  // namespace dezaz::rooms
