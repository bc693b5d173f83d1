#pragma once

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"

// In coins, as the match types last gave them.
namespace dezaz::meta {

inline int LobbyPrice() {
    return std::max(data::Field<data::FriendlyMatchEntryCost>().value, 0);
}

inline int LobbySharePrice() {
    const int shares = data::Field<data::FriendlyMatchSharedRatio>().value;
    return shares > 0 ? LobbyPrice() / shares : 0;
}

}  // namespace dezaz::meta
