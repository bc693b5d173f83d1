#pragma once

#include <string>

#include "match/link/contract/EndResponses.h"
#include "match/link/contract/RoleType.h"

// An unknown role is logged, has no name and counts as independent.
namespace dezaz::match::RoleMappings {

std::string GetRoleName(RoleType role);
WinnerSide GetSide(RoleType role);

}  // namespace dezaz::match::RoleMappings
