#pragma once

#include "engine/base/Action.h"
#include "engine/base/Ref.h"

namespace dezaz::meta {

// Loads the player's achievements behind the overlay and opens his profile, unless the asker is gone by then.
void OpenOwnProfile(Ref<Object> asker, Action onOpened);

}  // namespace dezaz::meta
