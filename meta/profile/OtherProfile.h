#pragma once

#include "engine/base/Action.h"
#include "engine/base/Ref.h"

namespace dezaz::meta {

// Whether a friend's card offers the private chat and the end of the friendship.
enum class FriendActions { Shown, Hidden };

// Loads another player's profile and achievements behind the overlay and opens his card, unless the asker is gone by
// then. Without onFail a failure opens the usual message.
void OpenOtherProfile(Ref<Object> asker, int userId, FriendActions actions, Action onFail = {});

}  // namespace dezaz::meta
