#pragma once

#include "classic/commands/OnlineGamePlayStrategy.h"

namespace dezaz::classic {

// The classic match: its host's steps, and the classes that run its commands on every client.
MatchScript MakeClassicScript();

// The command classes are known to their own source files only; each file enters its own.
void AttachOpeningCommands(CommandClasses& classes);
void AttachSpeechCommands(CommandClasses& classes);
void AttachMidDayCommands(CommandClasses& classes);
void AttachVoteCommands(CommandClasses& classes);
void AttachExitCommands(CommandClasses& classes);
void AttachNightCommands(CommandClasses& classes);
void AttachMorningCommands(CommandClasses& classes);
void AttachEndingCommands(CommandClasses& classes);
void AttachSideCommands(CommandClasses& classes);
void AttachRejoinCommands(CommandClasses& classes);

}  // namespace dezaz::classic
