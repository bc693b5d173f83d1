#pragma once

#include <cstddef>
#include <string>

namespace dezaz {

// Unpredictable bytes for keys, nonces and tokens. Safe on any thread.
std::string SecureRandomBytes(size_t count);

// A random UUID in lower case: "1b4e28ba-2fa1-41d2-883f-0016d3cca427".
std::string NewUuid();

}  // namespace dezaz
