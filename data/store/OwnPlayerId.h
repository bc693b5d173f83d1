#pragma once

namespace dezaz::data {

// Of whoever is signed in, or 0.
int OwnPlayerId();

}  // namespace dezaz::data
