#pragma once

#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "match/assets/GameplayPopupIdentifier.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/roles/abilities/GameplayPopupView.h"

namespace dezaz::match {

class MatchScene;

// The countdown runs to the end time. A window without length, or one that is over, gives none.
using PopupWindow = NightPartWindow;

struct GameplayPopupSetup {
    // In the order of the asset's buttons. A button without one only closes the popup.
    std::vector<Action> buttonsActions{};
    Action timeoutAction{};
    PopupWindow window{};
    // Replaces the asset's.
    std::string message{};
};

struct GuessRolePopupSetup {
    std::string message{};
    std::vector<RoleType> roles{};
    Callback<RoleType> onGuess{};
    Action timeoutAction{};
    PopupWindow window{};
};

// The popups that it makes are still closed.
class GameplayPopupViewFactory {
public:
    explicit GameplayPopupViewFactory(MatchScene& scene) : scene_(scene) {}

    GameplayPopupView& Create(GameplayPopupIdentifier identifier, GameplayPopupSetup setup) const;
    // With a button for each role, in its side's colour.
    GameplayPopupView& CreateGuessRolePopup(GuessRolePopupSetup setup) const;

private:
    MatchScene& scene_;
};

}  // namespace dezaz::match
