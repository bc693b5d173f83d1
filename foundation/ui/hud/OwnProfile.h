#pragma once

#include <string>

#include "engine/base/Action.h"
#include "engine/base/Ref.h"

namespace dezaz::foundation {

// Loads the player's achievements behind the overlay and opens his profile, unless the asker is gone by then.
void OpenOwnProfile(Ref<Object> asker, std::string popupName, Action onOpened);

}  // namespace dezaz::foundation
