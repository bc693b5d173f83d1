/*
 * Searches a night's actions by role and an optional test; the first match comes back as a pointer
 * into the list, null if there is none, or as its target seat.
 */
#include "classic/rules/NightRecords.h"

#include "classic/rules/DezazNightActionSelector.h"

namespace dezaz::classic {

bool IsNegotiation(const RoleActionsData& action) {
    return action.abilityData == DezazAction::negotiationTaken && action.selectedId >= 0;
}

const RoleActionsData* FirstAction(const NightActions& actions, RoleList role, ActionTest test) {
    // A null test accepts any record of the role.
    return FindIf(actions,
                  [=](const RoleActionsData& action) { return action.role == role && (!test || test(action)); });
}

int FirstTarget(const NightActions& actions, RoleList role, ActionTest test) {
    const RoleActionsData* action = FirstAction(actions, role, test);
    return action ? action->selectedId : nobody;
}

}  // namespace dezaz::classic
