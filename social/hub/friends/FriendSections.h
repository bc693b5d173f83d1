#pragma once

#include "social/hub/link/SocialRecords.h"
#include "social/hub/tabs/SocialTabItemInfo.h"

namespace dezaz::social {

// Requests, newest first; friends, those online before those in a game before the rest; playmates who are no friends.
std::vector<SocialTabSection> FriendSections(SocialUsers requests, SocialUsers friends, SocialUsers playmates,
                                             int ownId, const std::vector<int>& pinnedIds);

}  // namespace dezaz::social
