/*
 * Keeps one night choice for each of two roles and settles them into a single code, taking the
 * Brontick's entry first and falling back to a shot.
 */
#include "classic/rules/DezazNightActionSelector.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(DezazNightActionSelector, As(dezazTeamChoices_, "mtc"))

void DezazNightActionSelector::SetActionChoice(RoleList role, int choice) {
    const bool hasSay = role == RoleList::Brontick || role == RoleList::Pemberlow;
    // The codes run downward, so the range lets in -1, -2 and -3 and drops -4.
    if (hasSay && choice <= DezazAction::shot && choice >= DezazAction::negotiation) dezazTeamChoices_[role] = choice;
}

int DezazNightActionSelector::DetermineNightAction() const {
    for (const RoleList role : {RoleList::Brontick, RoleList::Pemberlow}) {
        if (dezazTeamChoices_.contains(role)) return dezazTeamChoices_.at(role);
    }
    return DezazAction::shot;
}

}  // namespace dezaz::classic
