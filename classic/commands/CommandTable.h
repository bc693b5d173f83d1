#pragma once

#include <optional>

#include "classic/commands/OpCode.h"
#include "classic/flow/FlowStep.h"
#include "classic/model/Enums.h"

namespace dezaz {
class TypeInfo;
}

namespace dezaz::classic {

class PhaseSet {
public:
    constexpr PhaseSet(std::initializer_list<GameStates> phases) {
        for (const GameStates phase : phases) bits_ |= Bit(phase);
    }
    static constexpr PhaseSet Any() { return PhaseSet(~0u); }

    constexpr bool Has(GameStates phase) const { return (bits_ & Bit(phase)) != 0; }

private:
    constexpr explicit PhaseSet(unsigned bits) : bits_(bits) {}
    static constexpr unsigned Bit(GameStates phase) { return 1u << static_cast<unsigned>(phase); }

    unsigned bits_ = 0;
};

// How often a kind may arrive in one day.
enum class RepeatRule {
    Once,
    Freely,
    // Again, when the payload differs from that of the day's first.
    IfDifferent,
};

enum class Route {
    // A step of the script, from the host to everybody.
    Step,
    // A player's choice, which the host passes on to everybody.
    Relay,
    // From the host to a returning player.
    ToClient,
    ToHost,
    // From any player to everybody.
    FromAnybody,
    // Never sent, and never taken from others.
    Local,
};

// How a new host goes on when this was the last command he received: he lets the old host's step run out, and
// then runs this one.
struct Resumption {
    FlowStep step = FlowStep::Nothing;
    // The length of the old host's step; none means without any wait.
    std::optional<float> seconds;
};

// All that is fixed about one kind of command.
struct CommandKind {
    OpCode code;
    std::string_view name;
    const TypeInfo& (*payload)();
    Route route = Route::Step;
    PhaseSet phases = PhaseSet::Any();
    RepeatRule repeats = RepeatRule::Once;
    // Runs on the host when his own copy has finished.
    FlowStep next = FlowStep::Nothing;
    // Runs on the host when a wait that expects this kind runs out.
    FlowStep atTimeout = FlowStep::Nothing;
    Resumption resumption;
    // Whether it becomes the last received command, from which a new host resumes.
    bool isRemembered = true;
    // Whether a returning player loads it from the stored history.
    bool isKeptInHistory = false;
};

// All that is fixed about one kind of message to the host.
struct MessageKind {
    MessageOpcodes code;
    PhaseSet phases;
    // IfDifferent means that no message of the day has the same sender and text.
    RepeatRule repeats;
    // The command that its sender waits for, so as to ask a new host again. Without one it goes to everybody.
    std::optional<OpCode> answer;
};

// Null for a number that no command, or no message that a host accepts, has.
const CommandKind* FindCommandKind(OpCode code);
const MessageKind* FindMessageKind(MessageOpcodes code);

}  // namespace dezaz::classic
