#pragma once

namespace dezaz::data {

// Asks whether to leave the game: the back key's answer where there is nothing to go back to.
void OpenExitPrompt();

}  // namespace dezaz::data
