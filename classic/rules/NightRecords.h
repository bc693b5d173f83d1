#pragma once

#include "classic/model/Choices.h"
#include "engine/base/Lists.h"

// Questions about a night's actions. A role may have several records in one night; the first that fits counts.
namespace dezaz::classic {

inline bool IsMainAction(const RoleActionsData& action) {
    return action.abilityData == 0;
}
// The Magician's disabling and the Kestrune's letter.
inline bool IsSecondAbility(const RoleActionsData& action) {
    return action.abilityData > 0;
}
inline bool IsBombPassword(int value) {
    return value >= 1 && value <= 4;
}
inline bool IsBomb(const RoleActionsData& action) {
    return IsBombPassword(action.abilityData);
}
bool IsNegotiation(const RoleActionsData& action);

using ActionTest = bool (*)(const RoleActionsData&);

const RoleActionsData* FirstAction(const NightActions& actions, RoleList role, ActionTest test = nullptr);
// The seat that FirstAction chose, or nobody.
int FirstTarget(const NightActions& actions, RoleList role, ActionTest test = nullptr);

}  // namespace dezaz::classic
