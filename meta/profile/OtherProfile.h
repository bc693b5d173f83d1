#pragma once

#include "engine/base/Action.h"
#include "engine/base/Ref.h"
#include "social/hub/api/SocialServices.h"

namespace dezaz::meta {

// Whether a friend's card offers the private chat and the end of the friendship.
enum class FriendActions { Shown, Hidden };

// Loads another player's profile and achievements behind the overlay and opens his card, unless the asker is gone by
// then. Without onFail a failure opens the usual message.
void OpenOtherProfile(Ref<Object> asker, int userId, FriendActions actions, Action onFail = {});
// The same from a row of the friends tab, whose kind decides the actions.
void OpenOtherProfile(Ref<Object> asker, int userId, social::socialTabItemType rowKind);

}  // namespace dezaz::meta
