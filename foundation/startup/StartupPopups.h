#pragma once

#include "engine/base/Action.h"
#include "foundation/startup/CommonConfigDto.h"

namespace dezaz::foundation {

// Queues the server's messages for that place. onClose runs when the last is confirmed, or now if there are none.
void DisplayPopupsFor(MessagePopupFromServerPlace place, Action onClose);

}  // namespace dezaz::foundation
