#pragma once

#include <set>
#include <string>

#include "engine/base/Action.h"
#include "engine/host/Driver.h"

namespace dezaz::classic {

class MainGamePresenterManager;

// Plays the classic match that is on the screen by taps alone, as a keen player would: he speaks briefly, votes,
// reacts, uses what his role offers and takes the first button of every popup.
class TablePlayer {
public:
    explicit TablePlayer(Engine& engine) : engine_(engine) {}

    // False when the condition has not come true after that much match time.
    [[nodiscard]] bool PlayUntil(const std::function<bool()>& condition, double seconds = 3 * 3600);
    // Up to the popup with the result.
    [[nodiscard]] bool PlayToResult();

    // The popups that he has met and the controls that he has tapped, by their objects' names.
    std::set<std::string> seen;
    // Runs when one of those is new.
    Callback<const std::string&> onFirstSight;

private:
    void Act(MainGamePresenterManager& screen);
    void Answer(SceneObject& popup);
    bool PickBoard(MainGamePresenterManager& screen);
    bool TapIfUsable(SceneObject* control, const std::string& name = {});
    void Note(const std::string& name);

    Engine& engine_;
    int pickedInStep_ = -1;
    int reactedInStep_ = -1;
};

}  // namespace dezaz::classic
