#pragma once

#include "classic/commands/OpCode.h"
#include "classic/model/Choices.h"
#include "engine/base/DateTime.h"

namespace dezaz::classic {

// What every command carries. Payloads travel as JSON under their members' names, so the misspelt ones must stay.
// Times are the host's server-corrected UTC; a receiver takes the seconds since then off its own countdown.
struct CommandData {
    float commandTimer = 0;
    int commandNumber = 0;
    OpCode opCode = OpCode::Default;
    int dayNumber = 0;

    // Whether a received payload can be run. Those that name seats hide this with a test of their own.
    bool IsSound(SeatRange) const { return true; }
};

template <OpCode kind>
struct PayloadOf : CommandData {
    static constexpr OpCode code = kind;
};

}  // namespace dezaz::classic
