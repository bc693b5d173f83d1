#pragma once

namespace dezaz::devtools::FeatureMocker {

// What a match's result needs to show all its rows: the client's root and a sample season, in place of the one held.
void Mock();

}  // namespace dezaz::devtools::FeatureMocker
