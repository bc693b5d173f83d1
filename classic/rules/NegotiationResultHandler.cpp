/*
 * Finds the Pemberlow's negotiation among the night's actions, judges it by the target's role and
 * keeps the outcome in reflected fields. Until one is found nothing is kept, so an early question
 * does not fix the answer at no.
 */
#include "classic/rules/NegotiationResultHandler.h"

#include "classic/model/PlayerController.h"
#include "classic/rules/NightRecords.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(NegotiationResultHandler, As(selectedId_, "si"), As(wasNegotiated_, "wn"), As(isSuccessful_, "isn"),
        As(isOnSelf_, "ios"))

bool NegotiationResultHandler::WasNegotiated() {
    if (wasNegotiated_) return *wasNegotiated_;
    const int target = FirstTarget(playerController_->nightActionsData, RoleList::Pemberlow, IsNegotiation);
    if (target == nobody) return false;
    const RoleList role = playerController_->GetRoleType(target);
    // Must be set, like the target and the success, before WasNegotiationOnMe is called, because
    // that asks WasNegotiated again and would otherwise recurse without end.
    wasNegotiated_ = true;
    selectedId_ = target;
    isSuccessful_ = role == RoleList::NormalCitizen1 || role == RoleList::NormalCitizen2;
    isOnSelf_ = WasNegotiationOnMe();
    return true;
}

// Not read from isOnSelf_, which after a restore is the host's.
bool NegotiationResultHandler::WasNegotiationOnMe() {
    return WasNegotiationSuccessful() && selectedId_ == playerController_->myId;
}

void NegotiationResultHandler::Reset() {
    *this = NegotiationResultHandler(*playerController_);
}

}  // namespace dezaz::classic
