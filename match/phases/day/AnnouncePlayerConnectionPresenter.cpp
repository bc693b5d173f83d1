/*
 * Keeps the connection marks on the seats in step with who is online. A player who leaves or
 * returns live changes his own seat, while a rejoin notice also resets all seats from its list of
 * online players.
 */
#include "match/phases/day/AnnouncePlayerConnectionPresenter.h"

#include "engine/base/Lists.h"
#include "match/board/seats/SeatMarks.h"
#include "match/board/seats/Seats.h"

namespace dezaz::match {

void AnnouncePlayerConnectionPresenter::Listen(Handlers& handlers) {
    handlers
        .Live<LeftGameResponseModel>(
            [this](const LeftGameResponseModel& left) { SetDisconnected(left.InactivePlayerId); })
        .IgnoreCatchUp<LeftGameResponseModel>()
        .Live<RejoinNotificationResponse>(
            [this](const RejoinNotificationResponse& back) { SetConnected(back.RejoinedPlayer); })
        .Both<RejoinNotificationResponse>(&AnnouncePlayerConnectionPresenter::MarkAllSeats);
}

void AnnouncePlayerConnectionPresenter::MarkAllSeats(const RejoinNotificationResponse& notice) {
    for (int id : Table().All()) Contains(notice.OnlinePlayers, id) ? SetConnected(id) : SetDisconnected(id);
}

void AnnouncePlayerConnectionPresenter::SetConnected(int playerId) {
    // Looks up only, since a seat that was never marked has nothing to put right.
    if (auto* mark = Table().Find<PlayerConnectionView>(playerId)) mark->SetConnected();
}

void AnnouncePlayerConnectionPresenter::SetDisconnected(int playerId) {
    // A player who is out gets no mark, even when the online list lacks him.
    if (Table().IsOut(playerId)) return;
    if (auto* mark = Table().GetOrCreate<PlayerConnectionView>(playerId)) mark->SetDisconnected();
}

}  // namespace dezaz::match
