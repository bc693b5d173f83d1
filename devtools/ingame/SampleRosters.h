#pragma once

#include "match/link/contract/StartResponses.h"

// Players who try the table's limits: long and mixed names, repeated avatars, clan tags, every kind of decoration.
namespace dezaz::devtools {

// Eleven players; the local one is 3.
match::StartGameSuccessResponseModel SampleStart();
// The same with a game master, who is the local player.
match::GameMasterModeStartGameSuccessResponseModel SampleGameMasterStart();

// An address under which the image service finds that built-in sprite without asking anybody.
std::string SamplePictureAddress(const std::string& spriteName);

}  // namespace dezaz::devtools
