#pragma once

#include <string>

namespace dezaz::devtools::FeatureMockerInitializer {

// For a scene opened by itself: sets up the client's root with mocks in the place of all that would talk to a server,
// and with made-up values in a store of its own. It does nothing when a root is up already.
void InstallFor(const std::string& homeScene);
// For the match's scene.
void Install();

}  // namespace dezaz::devtools::FeatureMockerInitializer
