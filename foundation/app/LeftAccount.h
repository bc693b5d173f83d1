#pragma once

namespace dezaz::foundation {

// The preference of a device whose player has logged out. Its next start must not make him a new guest.
inline constexpr char leftAccountKey[] = "HasLeftAccount";

}  // namespace dezaz::foundation
