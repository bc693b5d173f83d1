#pragma once

namespace dezaz::meta {

// Whether the player may be heard. If not, a popup offers to ask the system, and he tries again after that.
[[nodiscard]] bool RequireMicrophone();

}  // namespace dezaz::meta
