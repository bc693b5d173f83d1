#pragma once

#include <string>

#include "engine/base/Action.h"

namespace dezaz::social {

// Each calls onYes at most once.
void AskToBuy(Action onYes);
// "Yes" stands on the red button.
void AskBeforeLosing(const std::string& title, const std::string& question, Action onYes);

}  // namespace dezaz::social
