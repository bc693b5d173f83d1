/*
 * Lists the fields of the exit and last-move payloads for reflection, and defines the checks that
 * involve several ids. A member missing from its REFLECT line would exist in the struct but not in
 * the reflected data, so the two have to change together. The definitions below share one rule:
 * each id is either a seat of this match or nobody.
 */
#include "classic/commands/payloads/ExitPayloads.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(RandomPlayerExitCommandData, Base(CommandData), exitId, equalVotes)
REFLECT(WaitForLastMoveSelectCommandData, Base(CommandData), exitPlayerId, utc)
REFLECT(AnnounceLastMoveCommandData, Base(CommandData), selectorLastMove)
REFLECT(WaitForVertigoSelectCommandData, Base(CommandData), exitPlayerId, lastExitIsOffline, utcNow)
REFLECT(SetVertigoOnPlayerCommandData, Base(CommandData), vertigoPlayerId, exitPlayerId)
REFLECT(WaitForGreenPathSelectCommandData, Base(CommandData), exitPlayerId, lastExitIsOffline, utcNow)
REFLECT(AnnounceGreenPathCommandData, Base(CommandData), greenPathPlayerId, exitPlayerId)
REFLECT(WaitForRedCarpetSelectCommandData, Base(CommandData), exitPlayerId, spentTime)
REFLECT(AnnounceRedCarpetCommandData, Base(CommandData), redCarpetPlayerId, exitPlayerId)
REFLECT(WaitForBeautifulMindSelectCommandData, Base(CommandData), exitPlayerId, exitPlayerIsOffline, utcNow)
REFLECT(AnnounceBeautifulMindCommandData, Base(CommandData), beautifulMindData, success, exitPlayerId,
        isMurrovaneExposed, murrovaneId)
REFLECT(WaitForSilentOfLambsSelectCommandData, Base(CommandData), exitPlayerId, exitPlayerIsOffline, utcNow)
REFLECT(AnnounceSilentOfLambsCommandData, Base(CommandData), silentId, exitPlayerId)
REFLECT(SetIdentityDisclosureCommandData, Base(CommandData), exitPlayerId)
REFLECT(AnnouncementOfTheDaysDeathsCommandData, Base(CommandData), killedPlayer)
REFLECT(AnnounceExposingMurrovaneCommandData, Base(CommandData), murrovaneId)
REFLECT(KillingMurrovaneCommandData, Base(CommandData), murrovaneId)

bool SetVertigoOnPlayerCommandData::IsSound(SeatRange seats) const {
    // Either id may be nobody, but a number outside the match fails the whole payload. In the same
    // way an exitPlayerId that is fine does not make up for a bad vertigoPlayerId.
    return seats.HasOrNobody(vertigoPlayerId) && seats.HasOrNobody(exitPlayerId);
}

bool AnnounceGreenPathCommandData::IsSound(SeatRange seats) const {
    return seats.HasOrNobody(greenPathPlayerId) && seats.HasOrNobody(exitPlayerId);
}

bool AnnounceRedCarpetCommandData::IsSound(SeatRange seats) const {
    // Both ids are tested separately; nothing here requires them to differ.
    return seats.HasOrNobody(redCarpetPlayerId) && seats.HasOrNobody(exitPlayerId);
}

bool AnnounceBeautifulMindCommandData::IsSound(SeatRange seats) const {
    // The guess checks its own contents first. murrovaneId is tested whatever isMurrovaneExposed
    // says, so it has to be nobody or a real seat even when the flag is false.
    return beautifulMindData.IsSound(seats) && seats.HasOrNobody(exitPlayerId) && seats.HasOrNobody(murrovaneId);
}

}  // namespace dezaz::classic
