#pragma once

#include <string>
#include <typeinfo>

namespace dezaz::match::RoleActionsResultsTexts {

// What the header says when the player has aimed a request of that type at somebody.
std::string GetTargetedAbilityResultText(const std::type_info& request, int targetPlayerLogicalId);

}  // namespace dezaz::match::RoleActionsResultsTexts
