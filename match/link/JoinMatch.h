#pragma once

namespace dezaz::match {

class GameServerClient;

// Asks the server for the match whose ids are stored, be it new or running. Throws when an id is missing. Without a
// connection it leads back to the menu.
void JoinMatch(GameServerClient& client);

}  // namespace dezaz::match
