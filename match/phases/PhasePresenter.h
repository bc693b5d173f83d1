/*
 * Gives presenters of phases and roles short ways to the model, the table, the header, the banners
 * and the sounds. Nothing is stored here: each call asks the scene anew, so a presenter keeps no
 * reference that could grow stale.
 */
#pragma once

#include <initializer_list>
#include <string>

#include "engine/async/Task.h"
#include "match/assets/PhaseAnnouncerAssetUniqueIdentifiers.h"
#include "match/assets/SoundTypeAssetUniqueIdentifier.h"
#include "match/bootstrap/MatchPresenter.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/Handlers.h"
#include "match/link/api/GameServer.h"
#include "match/scene/GameplayState.h"
#include "match/scene/HeaderViewManagers.h"

namespace dezaz::match {

// Returned by reference alone, so a presenter that calls into one of these includes its header
// itself.
class PhaseAnnouncerViewManager;
class Seats;

// The number by which texts name a player.
constexpr int SeatNumber(int logicalId) {
    // Logical ids count from 0 and players from 1: id 0 is read as player 1.
    return logicalId + 1;
}

// Base of the presenters of phases and roles, with what nearly all of them do.
class PhasePresenter : public MatchPresenter {
public:
    using MatchPresenter::MatchPresenter;

protected:
    using Banner = PhaseAnnouncerAssetUniqueIdentifiers;
    using Sound = SoundTypeAssetUniqueIdentifier;
    using enum GameplayState;

    GameModel& Model() const { return scene.Model(); }
    Seats& Table() const;
    PhaseAnnouncerViewManager& Announcer() const;
    HeaderTitleViewManager& Header() const { return scene.Get<HeaderTitleViewManager>(); }
    void StartTimer(DateTime startTime, DateTime endTime) const;
    Task<> Play(Sound sound) const;
    // Takes several states at once, and derived classes can write them without the enum's name.
    void Clean(std::initializer_list<GameplayState> states) const { scene.Ui().CleanStates(states); }

    int Me() const { return scene.Me(); }
};

}  // namespace dezaz::match
