/*
 * Estimates how many seconds a command occupies a player's screen, from the command alone and
 * without any state. The rules go from special to general, and the first that fits decides: no
 * next step, then a letter, then the table, then the usual length.
 */
#include "classic/agents/ScreenPace.h"

#include "classic/commands/CommandTable.h"
#include "classic/commands/Payloads.h"

namespace dezaz::classic {

float SecondsOnScreen(const BasicCommand& command) {
    // Medians of matches whose host had a screen.
    constexpr float usualAnnouncement = 6;
    // Holds just the lengths that differ from the usual one. An entry has no effect for a command
    // whose kind has no next step, since that is checked before the table.
    constexpr std::pair<OpCode, float> otherLengths[] = {
        {SetupGameCommandData::code, 4},
        {StartGameCommandData::code, 30},
        {EndOfTheIntroNightCommandData::code, 12},
        {AnnounceStartInquiryVoteCommandData::code, 11},
        {AnnounceStartVoteCommandData::code, 7},
        {AnnounceInitialVoteResultsCommandData::code, 3},
        {AnnounceFinalVoteResultsCommandData::code, 14},
        {RandomPlayerExitCommandData::code, 10},
        {AnnounceLastMoveCommandData::code, 16},
        {AnnounceBeautifulMindCommandData::code, 9},
        {AnnounceSilentOfLambsCommandData::code, 9},
        {AnnounceGreenPathCommandData::code, 2},
        {SetVertigoOnPlayerCommandData::code, 1},
        {HandleNightCommandData::code, 9},
        {HandleTavroskNightCommandData::code, 1},
        {EndOfTheNightCommandData::code, 3},
        {DayAnnouncementCommandData::code, 25},
        {AnnounceInquiryVoteResultsCommandData::code, 3},
        {GunCarrierShotResultCommandData::code, 11},
    };
    // A wait has no next step, and runs its own countdown.
    if (command.Kind().next == FlowStep::Nothing) return 0;
    // The length depends on the content, which a table by code cannot express: a missing or empty
    // message takes no time, any other 12 seconds.
    if (const auto* letter = command.As<AnnounceKestruneLetterCommandData>())
        return letter->message.value_or("").empty() ? 0 : 12;
    for (const auto& [code, seconds] : otherLengths) {
        if (code == command.GetOpCode()) return seconds;
    }
    // A command that is not listed gets 6 seconds, so a new one needs an entry only if it differs
    // clearly.
    return usualAnnouncement;
}

}  // namespace dezaz::classic
