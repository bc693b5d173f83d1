#pragma once

namespace dezaz {

#ifdef DEZAZ_RELEASE
inline constexpr bool hasDeveloperTools = false;
#else
inline constexpr bool hasDeveloperTools = true;
#endif

// Whether the client was started with --dev, which a release does not know.
bool IsDevMode();
// For tests. It lasts as long as the Engine.
void EnterDevMode();

}  // namespace dezaz
