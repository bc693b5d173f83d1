#pragma once

#include <string>

namespace dezaz {

// Whether a client hears anybody: "a voice", "silence", "a gap" between the two, or "nobody" when he is alone in the
// voice service's room. A question for a RemoteClient.
std::string Hearing();

}  // namespace dezaz
