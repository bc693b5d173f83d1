#pragma once

#include "foundation/app/GameEvent.h"

namespace dezaz::foundation {

// Each lets the GameStartupFlowHandler run the next stretch of the start-up.
struct GameStartupEvent : GameEvent {};

struct GameOpened_GameStartupEvent final : GameStartupEvent {};
struct SplashScreenLoaded_GameStartupEvent final : GameStartupEvent {};
struct AuthenticatedSuccessfully_GameStartupEvent final : GameStartupEvent {};
struct MainMenuLoaded_GameStartupEvent final : GameStartupEvent {};

}  // namespace dezaz::foundation
