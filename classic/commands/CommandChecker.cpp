/*
 * Judges a command by two questions that leave the match unchanged: does the current phase admit
 * it, and has the day already brought it. The rules come from the command table, except that a
 * message is judged by the row of its own message kind. Earlier commands are looked up in the
 * model's CommandManager, among the waiting and the started ones.
 */
#include "classic/commands/CommandChecker.h"

#include <algorithm>

#include "classic/commands/CommandTable.h"
#include "classic/commands/Payloads.h"
#include "classic/model/GameModel.h"
#include "engine/base/Log.h"
#include "engine/reflect/Json.h"

namespace dezaz::classic {
namespace {

// Both commands must be of the same kind, as the casts of the earlier one are not tested. A kind
// without a branch here counts as the same, so IfDifferent works for it like Once.
bool SaysTheSame(const BasicCommand& command, const BasicCommand& earlier) {
    if (const auto* data = command.As<WaitForInitialVoteCommandData>())
        return data->toBeVoted == earlier.As<WaitForInitialVoteCommandData>()->toBeVoted;
    if (const auto* data = command.As<SetChallengeSpeakerCommandData>())
        return data->getterGiverIds == earlier.As<SetChallengeSpeakerCommandData>()->getterGiverIds;
    if (const auto* data = command.As<ChangeGameStateCommandData>()) {
        const auto* before = earlier.As<ChangeGameStateCommandData>();
        return data->dayNumber == before->dayNumber && data->nextGameState == before->nextGameState;
    }
    return true;
}

}  // namespace

void CommandChecker::SetCurrentGameState(GameStates state) {
    if (std::exchange(currentGameState, state) != state)
        Log::Info("[Command Checker]: Setting Current Game State To : {}", EnumName(state));
}

// A message whose code has no row is refused in every phase.
bool CommandChecker::IsAllowedInPhase(const BasicCommand& command) const {
    const auto* message = command.As<MessageCommandData>();
    if (!message) return command.Kind().phases.Has(currentGameState);
    const MessageKind* kind = FindMessageKind(message->messageOpcode);
    return kind && kind->phases.Has(currentGameState);
}

bool CommandChecker::IsRepeat(const BasicCommand& command) const {
    if (const auto* message = command.As<MessageCommandData>()) return IsRepeatedMessage(*message, command.senderSeat);
    if (command.Kind().repeats == RepeatRule::Freely) return false;
    // A copy that still shows the night must not take the new day's commands for repeats of the old day's.
    const int today = std::max(gameModel.dayCounter, command.GetDayNumber());
    // With dayCounter at 2 and a command of day 3, the search goes through day 3.
    const BasicCommand* first = gameModel.commandManager.FindTodaysCommand(today, command.GetOpCode());
    return first && (command.Kind().repeats == RepeatRule::Once || SaysTheSame(command, *first));
}

bool CommandChecker::IsRepeatedMessage(const MessageCommandData& message, int senderSeat) const {
    const MessageKind* kind = FindMessageKind(message.messageOpcode);
    if (!kind || kind->repeats == RepeatRule::Freely) return false;
    // The game master may take the floor many times a day.
    if (kind->code == MessageOpcodes::ActivateVoiceChat) {
        const Result<TurnEnd> turn = FromJsonText<TurnEnd>(message.message);
        // A text that cannot be read as a TurnEnd gets no exemption and goes on to the comparison
        // below.
        if (turn && gameModel.playerController.GetRoleType(turn->speaker) == RoleList::God) return false;
    }
    // A repeat has the same kind, sender and text on the same day, so two seats may send equal
    // texts. Once and IfDifferent make no difference for messages.
    return gameModel.commandManager.FindTodaysCommand(
        gameModel.dayCounter, OpCode::MessageCommand, [&](const BasicCommand& earlier) {
            const MessageCommandData& before = *earlier.As<MessageCommandData>();
            return before.messageOpcode == kind->code && earlier.senderSeat == senderSeat &&
                   before.message == message.message;
        });
}

}  // namespace dezaz::classic
