#include "classic/agents/ScreenPace.h"

#include "classic/commands/CommandTable.h"
#include "classic/commands/Payloads.h"

namespace dezaz::classic {

float SecondsOnScreen(const BasicCommand& command) {
    constexpr float usualAnnouncement = 6;
    constexpr std::pair<OpCode, float> otherLengths[] = {
        {SetupGameCommandData::code, 3},
        {StartGameCommandData::code, 20},
        {AnnounceFinalVoteResultsCommandData::code, 12},
        {RandomPlayerExitCommandData::code, 10},
        {AnnounceLastMoveCommandData::code, 10},
        {HandleTavroskNightCommandData::code, 1},
        {EndOfTheNightCommandData::code, 3},
        {DayAnnouncementCommandData::code, 14},
    };
    // A wait has no next step, and runs its own countdown.
    if (command.Kind().next == FlowStep::Nothing) return 0;
    if (const auto* letter = command.As<AnnounceKestruneLetterCommandData>())
        return letter->message.value_or("").empty() ? 0 : 12;
    for (const auto& [code, seconds] : otherLengths) {
        if (code == command.GetOpCode()) return seconds;
    }
    return usualAnnouncement;
}

}  // namespace dezaz::classic
