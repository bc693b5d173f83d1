/*
 * Settles who is left over in the last handshake, first by the number of times each seat was
 * chosen and then by side.
 */
#include "classic/flow/HandshakeOutcome.h"

#include "classic/model/PlayerController.h"

namespace dezaz::classic {
namespace {

int FirstOfSide(const PlayerController& players, TeamsideRole side) {
    const Seats seats = players.GetPlayerIdsByRoleSide(side);
    return seats.empty() ? nobody : seats.front();
}

int TimesChosen(const SeatMap<int>& timesChosen, int seat) {
    const int* count = timesChosen.Find(seat);
    return count ? *count : 0;
}

}  // namespace

// With one seat of each side and an unchosen citizen, counts of 2 for Dezaz and 1 for Independent
// return the independent; equal counts return the Dezaz seat.
int FindAlonePlayer(const PlayerController& players, const SeatMap<int>& timesChosen) {
    const int dezaz = FirstOfSide(players, TeamsideRole::Dezaz);
    const int citizen = FirstOfSide(players, TeamsideRole::Citizen);
    const int independent = FirstOfSide(players, TeamsideRole::Independent);

    // A citizen left alone between the two other sides is spared.
    if (dezaz != nobody && citizen != nobody && independent != nobody && TimesChosen(timesChosen, citizen) == 0)
        return TimesChosen(timesChosen, independent) < TimesChosen(timesChosen, dezaz) ? independent : dezaz;
    for (const auto& [seat, count] : timesChosen) {
        if (count == 0) return seat;
    }
    if (dezaz != nobody) return dezaz;
    // Reached when no count is zero and no Dezaz seat is found. Without a citizen either, the map
    // must not be empty, since its first entry is read.
    return citizen != nobody ? citizen : timesChosen.begin()->first;
}

}  // namespace dezaz::classic
