#pragma once

#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "rooms/domain/RoomEnums.h"

namespace dezaz::rooms {

// What the menu of one member offers. The handler carries a choice out.
class RoomPlayerActionViewModel {
public:
    struct Flags {
        // These two are of the local player, the next two of the member.
        RoleType role = RoleType::Player;
        bool isOwner = false;
        bool isGod = false;
        bool isAtTable = false;
        bool allowInviteToTable = false;
        bool allowTransferOwnership = false;
        bool onlyGodActions = false;
        bool canPromoteToGod = false;
    };

    RoomPlayerActionViewModel(std::string title, const Flags& flags, Callback<RoomActionType> handler);
    RoomPlayerActionViewModel(std::string title, std::vector<RoomActionType> actions, Callback<RoomActionType> handler)
        : TitleName(std::move(title)), Actions(std::move(actions)), Handler(std::move(handler)) {}

    bool HasAvailableActions() const { return !Actions.empty(); }

    std::string TitleName;
    std::vector<RoomActionType> Actions;
    Callback<RoomActionType> Handler;
};

}  // namespace dezaz::rooms
