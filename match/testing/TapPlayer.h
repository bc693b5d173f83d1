#pragma once

#include <functional>
#include <set>
#include <string>

#include "engine/base/Action.h"
#include "engine/host/Driver.h"

namespace dezaz::match {

class GameplayPopupView;

// Plays the server-run match that is on the screen by taps alone: he speaks briefly, votes whenever he may, draws
// his card and answers every prompt.
class TapPlayer {
public:
    explicit TapPlayer(Engine& engine) : engine_(engine) {}

    // False when the condition has not come true after that much match time.
    [[nodiscard]] bool PlayUntil(const std::function<bool()>& condition, double seconds = 3600);
    // Up to the button that opens the result.
    [[nodiscard]] bool PlayToTheFinish();

    // The titles of the prompts that he has answered, and the names of the other controls that he has tapped.
    std::set<std::string> used;

private:
    void Act();
    void Answer(GameplayPopupView& prompt);
    bool TapIfFree(std::string_view target);
    bool TapIfFree(SceneObject& object);

    Engine& engine_;
    // Moves on with every answer, so that he does not always take the first seat or button.
    size_t choice_ = 0;
};

}  // namespace dezaz::match
