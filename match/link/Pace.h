#pragma once

namespace dezaz::match {

// Whether something happens before the player's eyes, or is there at once, as after a return.
enum class Pace { Live, FastForward };

}  // namespace dezaz::match
