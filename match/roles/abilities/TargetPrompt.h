#pragma once

#include <vector>

#include "match/assets/AssetIdentifiers.h"
#include "match/roles/abilities/GameplayPopupViewFactory.h"

namespace dezaz::match {

struct TargetPromptSetup {
    GameplayPopupIdentifier popup{};
    PlayerSelectorAssetIdentifier indicator = PlayerSelectorAssetIdentifier::Default;
    std::vector<int> availablePlayers{};
    PopupWindow window{};
    // With the selected player, when the first button is pressed.
    Callback<int> onConfirm{};
    // The same when the time runs out. Without a selected player neither is called.
    Callback<int> onTimeout{};
};

// Lights up the seats that may be chosen, and opens a popup whose first button confirms the choice. However the popup
// closes, the seats go dark. There is one selection at the table, so a new prompt closes the one before unanswered.
class TargetPrompt final : public Object {
public:
    explicit TargetPrompt(MatchScene& scene) : scene_(scene) {}

    GameplayPopupView& Open(TargetPromptSetup setup);

private:
    Action WithTarget(Callback<int> action);
    void TakeTheSelection();

    MatchScene& scene_;
    Ref<GameplayPopupView> popup_;
    int target_ = -1;
};

}  // namespace dezaz::match
