/*
 * Brings a ghost back to life on the table. The player leaves the model's ghosts first, then the
 * seat's ghost is reset and its wing goes from reviving to idle. Live play puts a sound and a
 * banner before the seat changes; catching up does the same work without waits.
 */
#include "match/roles/reveals/PriestReviveSomeonePresenter.h"

#include "match/board/seats/SeatFigures.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/phases/PhaseAnnouncerViewManager.h"

namespace dezaz::match {

void PriestReviveSomeonePresenter::Listen(Handlers& handlers) {
    handlers.Live<RevivedPlayerResultResponse>(&PriestReviveSomeonePresenter::Show)
        .CatchUp<RevivedPlayerResultResponse>(&PriestReviveSomeonePresenter::CatchUp);
}

Task<> PriestReviveSomeonePresenter::Show(RevivedPlayerResultResponse revival) {
    // Done before the waits, so the model is right while the sound and banner play.
    RemoveRevivedPlayerFromGhostedPlayersCache(revival.playerId);
    co_await Play(Sound::PriestReturnPlayerSoundAsset);
    co_await Announcer().AnnouncePlayerRevived(revival.playerId);
    ShowPlayerWing(revival.playerId, 3);
}

void PriestReviveSomeonePresenter::CatchUp(const RevivedPlayerResultResponse& revival) {
    RemoveRevivedPlayerFromGhostedPlayersCache(revival.playerId);
    ShowPlayerWing(revival.playerId, 0);
}

void PriestReviveSomeonePresenter::RemoveRevivedPlayerFromGhostedPlayersCache(int playerId) {
    Model().Edit<GhostPlayersAttribute>().ghostPlayerLogicalIds.erase(playerId);
}

// Find resets a ghost only if the seat has one, while GetOrCreate makes the wing when it is
// missing. Idle follows reviving after 3 seconds live and at once when catching up.
void PriestReviveSomeonePresenter::ShowPlayerWing(int playerId, float idleDelay) {
    if (auto* ghost = Table().Find<PlayerGhostView>(playerId)) ghost->ResetView();
    if (auto* wing = Table().GetOrCreate<PlayerWingView>(playerId)) {
        wing->SetRevivingWithDelay(0);
        wing->SetIdleWithDelay(idleDelay);
    }
}

}  // namespace dezaz::match
