/*
 * Pairs a seat with a role, for messages that reveal roles.
 */
#pragma once

#include "match/link/contract/RoleType.h"

namespace dezaz::match {

struct PlayerRoleDto {
    int PlayerId = 0;
    RoleType Role = RoleType::None;
};

}  // namespace dezaz::match
