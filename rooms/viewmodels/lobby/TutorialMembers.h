#pragma once

#include <string_view>

namespace dezaz::rooms {

// The made-up spectator whom the tour points at in the inspector.
inline constexpr std::string_view TutorialSpectatorKey = "tutorial-player-reza";

}  // namespace dezaz::rooms
