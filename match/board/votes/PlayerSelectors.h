#pragma once

#include <vector>

#include "engine/base/Object.h"
#include "engine/base/Signal.h"
#include "match/assets/AssetIdentifiers.h"

namespace dezaz::match {

class MatchScene;

enum class SelectionHighlightMode { DontHideOthers, HideOthers };

// Base of the two ways to choose a seat by tapping it.
class SeatSelector : public Object {
public:
    explicit SeatSelector(MatchScene& scene) : scene_(scene) {}

    // -1 for nobody.
    int GetSelectedPlayer() const { return selected_; }

    // With the new choice. Resetting the selection drops all listeners.
    Signal<int> OnPlayerSelectionChanged;

protected:
    void Mark(int id, PlayerSelectorAssetIdentifier indicator);
    // Takes the marks, the highlights, the taps and the listeners away.
    void Clear();

    MatchScene& scene_;

private:
    int selected_ = -1;
};

// One of several candidates. A second tap takes the choice back.
class PlayerSelectorViewManager final : public SeatSelector {
public:
    using SeatSelector::SeatSelector;

    void SetSelectorIndicator(PlayerSelectorAssetIdentifier indicator) { indicator_ = indicator; }
    void HighlightPlayersInSelection(const std::vector<int>& playersInSelection, SelectionHighlightMode mode);
    void ChangeSelectedPlayerHighlight();
    void ResetSelection();

private:
    void OnSeatTapped(int id);
    void Highlight(int id, PlayerHighLightAssetIdentifier look);
    void SetAway(int id, bool isAway);

    PlayerSelectorAssetIdentifier indicator_ = PlayerSelectorAssetIdentifier::Default;
    std::vector<int> seatsAway_;
};

// The game master's pointer at any living player but himself.
class GameMasterPlayerSelectorViewManager final : public SeatSelector {
public:
    using SeatSelector::SeatSelector;

    // Tells the listeners of a choice that stands already.
    void EnableSelection();
    void SelectPlayerById(int id);
    void ResetSelection();

private:
    bool TrySelect(int id);
};

}  // namespace dezaz::match
