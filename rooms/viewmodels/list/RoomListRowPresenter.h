#pragma once

#include <string>

#include "rooms/domain/RoomSummary.h"

namespace dezaz::rooms {

// The words and marks of a room's row.
struct RoomListRowPresentationModel {
    std::string HostLabel;
    std::string PlayerCountLabel;
    std::string SpectatorCountLabel;
    std::string StatusLabel;
    bool ShowStatusRibbon = false;
    bool UseGreenRibbon = false;
    bool IsJoinEnabled = false;
};

namespace RoomListRowPresenter {
RoomListRowPresentationModel Present(const RoomSummary& room);
}

}  // namespace dezaz::rooms
