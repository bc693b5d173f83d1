/*
 * Builds the classic match's script by letting each Attach function enter its command classes into
 * one shared CommandClasses, then storing a factory that makes a new HostFlow for the given model
 * and dealer.
 */
#include "classic/commands/catalogue/ClassicScript.h"

#include "classic/flow/HostFlow.h"

namespace dezaz::classic {

MatchScript MakeClassicScript() {
    MatchScript script;
    for (const auto attach :
         {AttachOpeningCommands, AttachSpeechCommands, AttachMidDayCommands, AttachVoteCommands, AttachExitCommands,
          AttachNightCommands, AttachMorningCommands, AttachEndingCommands, AttachSideCommands, AttachRejoinCommands})
        attach(script.commands);
    script.makeFlow = [](GameModel& model, CommandDealer& dealer) { return std::make_unique<HostFlow>(model, dealer); };
    return script;
}

}  // namespace dezaz::classic
