#pragma once

#include "classic/model/JsonGameStateDataManager.h"

namespace dezaz::classic {

// The seats of the returned players whom the host has not yet sent the state of the match. It travels with that
// state, so that a new host knows them too.
struct UnHandledRejoins final : classic::IGameStateData {
    std::string_view GetId() const override { return "uhr"; }

    std::vector<int> logicalIds;
};

}  // namespace dezaz::classic
