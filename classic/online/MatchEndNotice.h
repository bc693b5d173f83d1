#pragma once

#include <string>

namespace dezaz::classic {

enum class StoredMatchId { Keep, Wipe };

// Tells the player that his match cannot go on. Confirming ends the session and returns him to the main menu.
void ShowMatchEndNotice(std::string title, std::string message, StoredMatchId storedMatchId);

}  // namespace dezaz::classic
