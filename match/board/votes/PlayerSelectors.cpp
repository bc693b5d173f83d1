/*
 * Lets a player choose a seat by tapping its avatar. Both selectors share the mark and the
 * selected id of SeatSelector, and report a choice through OnPlayerSelectionChanged. One works on
 * a given list of candidates and can scale the other seats away; the other serves the game master.
 * Because ResetSelection ends in Clear, listeners must be connected again before the next
 * selection.
 */
#include "match/board/votes/PlayerSelectors.h"

#include "engine/base/Lists.h"
#include "match/assets/AuthoredAssets.h"
#include "match/board/seats/AvatarIconView.h"
#include "match/board/seats/SeatFigures.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/MatchScene.h"

namespace dezaz::match {

void SeatSelector::Mark(int id, PlayerSelectorAssetIdentifier indicator) {
    const Seats& seats = scene_.Get<Seats>();
    // The old mark goes off before selected_ changes, as its seat can only be found by the old id.
    // An id of -1 leaves nobody marked.
    if (auto* old = seats.Find<PlayerSelectionView>(selected_)) old->SetSelectionState(false);
    selected_ = id;
    if (auto* mark = seats.GetOrCreate<PlayerSelectionView>(id)) {
        mark->SetSelectorIndicatorAsset(scene_.Assets<PlayerSelectorIndicatorAssetContainer>().GetAsset(indicator));
        mark->SetSelectionState(true);
    }
}

void SeatSelector::Clear() {
    Mark(-1, {});
    const Seats& seats = scene_.Get<Seats>();
    for (int id : seats.All()) {
        seats.Find<AvatarIconView>(id)->SetOnClickAction({});
        if (auto* highlight = seats.Find<PlayerHighlightView>(id)) highlight->HideHightlight();
    }
    OnPlayerSelectionChanged.DisconnectAll();
}

void PlayerSelectorViewManager::HighlightPlayersInSelection(const std::vector<int>& playersInSelection,
                                                            SelectionHighlightMode mode) {
    const Seats& seats = scene_.Get<Seats>();
    for (int id : seats.All()) {
        const bool isCandidate = Contains(playersInSelection, id);
        // Called for candidates too, so a seat hidden by an earlier call comes back when it
        // becomes a candidate or the mode no longer hides others.
        SetAway(id, !isCandidate && mode == SelectionHighlightMode::HideOthers);
        auto& avatar = *seats.Find<AvatarIconView>(id);
        if (isCandidate) {
            Highlight(id, PlayerHighLightAssetIdentifier::White);
            avatar.SetOnClickAction(Bind(this, [this, id] { OnSeatTapped(id); }));
        } else {
            seats.GetOrCreate<PlayerHighlightView>(id)->HideHightlight();
            avatar.SetOnClickAction({});
        }
    }
}

void PlayerSelectorViewManager::ChangeSelectedPlayerHighlight() {
    Highlight(GetSelectedPlayer(), PlayerHighLightAssetIdentifier::Green);
}

void PlayerSelectorViewManager::ResetSelection() {
    // Goes over a copy, because SetAway erases from seatsAway_ while the loop runs.
    for (int id : std::vector(seatsAway_)) SetAway(id, false);
    Clear();
}

void PlayerSelectorViewManager::OnSeatTapped(int id) {
    // With 5 selected, a tap on 5 marks -1 and the listeners get -1; a tap on 8 moves the mark and
    // they get 8.
    Mark(id == GetSelectedPlayer() ? -1 : id, indicator_);
    OnPlayerSelectionChanged.Emit(GetSelectedPlayer());
}

void PlayerSelectorViewManager::Highlight(int id, PlayerHighLightAssetIdentifier look) {
    auto* highlight = scene_.Get<Seats>().GetOrCreate<PlayerHighlightView>(id);
    if (!highlight) return;
    highlight->SetPlayerHighlightAsset(scene_.Assets<PlayerHighlightAssetContainer>().GetAsset(look));
    highlight->ShowHightlight();
}

void PlayerSelectorViewManager::SetAway(int id, bool isAway) {
    // A seat already in the wanted state is left alone, so repeated calls neither replay its
    // animation nor list it twice.
    if (Contains(seatsAway_, id) == isAway) return;
    auto& seat = *scene_.Get<Seats>().Find<PlayerInfoParentView>(id);
    if (isAway) {
        seatsAway_.push_back(id);
        seat.PlayScaleDownAnimation();
    } else {
        std::erase(seatsAway_, id);
        seat.PlayScaleUpAnimation();
    }
}

void GameMasterPlayerSelectorViewManager::EnableSelection() {
    const Seats& seats = scene_.Get<Seats>();
    for (int id : seats.All()) {
        if (seats.IsEliminated(id)) continue;
        seats.Find<AvatarIconView>(id)->SetOnClickAction(Bind(this, [this, id] {
            TrySelect(id);
            OnPlayerSelectionChanged.Emit(id);
        }));
    }
    if (GetSelectedPlayer() != -1) OnPlayerSelectionChanged.Emit(GetSelectedPlayer());
}

void GameMasterPlayerSelectorViewManager::SelectPlayerById(int id) {
    // Listeners hear of it only if the choice has really changed.
    if (TrySelect(id)) OnPlayerSelectionChanged.Emit(id);
}

void GameMasterPlayerSelectorViewManager::ResetSelection() {
    const Seats& seats = scene_.Get<Seats>();
    // This selector keeps no list of seats scaled away, so it plays the animation on every seat.
    for (int id : seats.All()) seats.Find<PlayerInfoParentView>(id)->PlayScaleUpAnimation();
    Clear();
}

bool GameMasterPlayerSelectorViewManager::TrySelect(int id) {
    const Seats& seats = scene_.Get<Seats>();
    // Choosing the current seat again is refused, so it does not count as a change.
    if (!seats.IsSeated(id) || id == seats.GameMaster() || id == GetSelectedPlayer()) return false;
    Mark(id, PlayerSelectorAssetIdentifier::GameMaster);
    return true;
}

}  // namespace dezaz::match
