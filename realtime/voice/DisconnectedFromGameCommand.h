#pragma once

#include "foundation/app/GameEvent.h"

namespace dezaz::realtime {

// The match is over for this client: the application was paused, resumed or quit, or the match's scene ended.
struct DisconnectedFromGameCommand final : foundation::GameEvent {};

}  // namespace dezaz::realtime
