#pragma once

namespace dezaz {

// Whether the client was started with --dev, which a release does not know.
bool IsDevMode();
// For tests. It lasts as long as the Engine.
void EnterDevMode();

}  // namespace dezaz
