#pragma once

#include "engine/base/Action.h"

// What the popups of a group ask of the tab and the chat under them. Each does without what is not on the screen.
namespace dezaz::social {

// Also joins the rooms of new groups. onEnded is told exactly once whether the build succeeded.
void RebuildGroupsTab(Callback<bool> onEnded = {});
// After leaving or deleting a group: closes its chat and drops its messages.
void ForgetGroup(int groupId);
// Reads the group of the open chat again, for its name, pictures, level bar and roles.
void RefreshGroupChat();

}  // namespace dezaz::social
