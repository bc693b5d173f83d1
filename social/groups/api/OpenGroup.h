#pragma once

#include <string>

// The group that the screens act on. The store keeps its id, the player's role in it, its gems, options and discount.
namespace dezaz::social {

struct GroupResponse;

int OpenGroupId();
// Before a group's chat or profile opens. For another group than the last, all that was kept of that one is dropped.
void SetOpenGroup(int groupId);
// Does nothing for any other than the open group, so a late answer leaves no rights behind.
void StoreOpenGroup(const GroupResponse& group);

// Whether the player is its owner or one of its admins.
bool ManagesOpenGroup();

}  // namespace dezaz::social
