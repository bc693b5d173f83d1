#pragma once

#include "social/hub/menus/SetupMenuComponent.h"

namespace dezaz::social {

// What the player may do about another member's message in the open group. Each item asks first.
std::vector<SetupMenuItemDto> ReportMessageMenu(int groupId, const std::string& messageId);

}  // namespace dezaz::social
