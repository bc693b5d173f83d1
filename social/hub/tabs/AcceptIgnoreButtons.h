#pragma once

#include "engine/scene/Component.h"

namespace dezaz::social {

// The two answers of a request's row, on the part of this name.
class AcceptIgnoreButtons final : public Component {
public:
    // Raises the overlay, and takes no further tap for a while.
    void BeginAnswer();
    // For a row that is handed another request.
    void Reset();

private:
    void OnDisabled() override { Reset(); }
};

// Lowers the overlay and tells the player.
void FailToAnswerRequest();

}  // namespace dezaz::social
