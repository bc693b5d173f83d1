#pragma once

#include <memory>
#include <string>
#include <vector>

#include "realtime/link/MatchSettings.h"

namespace dezaz::classic {
class CommandInvoker;
class MultipleAgentGameplayController;
}  // namespace dezaz::classic

// What several test scenes offer.
namespace dezaz::devtools {

// Starts an offline match without ports or a screen. It lasts as long as the result is kept.
std::shared_ptr<classic::MultipleAgentGameplayController> GenerateTestGameModel(int playerCount,
                                                                                classic::CommandInvoker& invoker);

// Logs five letters with that one moved to the front. Fails for an index outside them.
std::vector<std::string> MoveLetterToFront(int fromIndex);

// Corrects the clock by the realtime service's reply. Fails, and leaves the clock alone, when that holds no time.
void ApplyServerTimeReply(const std::string& reply);

realtime::MatchSettings TestMatchSettings(int minLobbySize, int maxLobbySize);

}  // namespace dezaz::devtools
