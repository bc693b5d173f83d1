#pragma once

namespace dezaz::devtools::FeatureMockerInitializer {

// For the match's scene opened by itself: sets up the client's root with mocks in the place of all that would talk to
// a server, and with made-up values in a store of its own. It does nothing when a root is up already, or in a release.
void Install();
// For the benchmarks, which count in the release build.
void InstallInAnyBuild();

}  // namespace dezaz::devtools::FeatureMockerInitializer
