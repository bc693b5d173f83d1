#pragma once

namespace dezaz::classic {

class BasicCommand;

// About how long a screen takes to show the command. An agent who is host waits that long before he goes on, or the
// people at the table would lose the start of every step.
float SecondsOnScreen(const BasicCommand& command);

}  // namespace dezaz::classic
