/*
 * Lists the fields of the night payloads for reflection, from the intro night to the announcement
 * in the morning, and defines four of their seat checks. The checks differ in how they treat
 * nobody: HasAll refuses it, while HasAllOrNobody and HasOrNobody let it through.
 */
#include "classic/commands/payloads/NightPayloads.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(HandleIntroNightCommandData, Base(CommandData), playerRoles, utcNow, nightTime)
REFLECT(WaitForIntroNightActionCommandData, Base(CommandData), playerRoles, utcNow, nightTime)
REFLECT(EndOfTheIntroNightCommandData, Base(CommandData), cursedId)
REFLECT(HandleNightCommandData, Base(CommandData), inGamePlayerIds, maxNightActionCount, resetSpecialData,
        exitedPlayers, longAbsent)
REFLECT(WaitForFirstPartOfTheNightActionsCommandData, Base(CommandData), inGamePlayerIds, utcNow, nightNumber)
REFLECT(WaitForSecondPartOfTheNightActionsCommandData, Base(CommandData), inGamePlayerIds, utcNow, nightNumber,
        magicianSelectedId)
REFLECT(HandleTavroskNightCommandData, Base(CommandData), tavroskList, awakenedList)
REFLECT(WaitForThirdPartOfTheNightActionsCommandData, Base(CommandData), inGamePlayerIds, utcNow, nightNumber,
        tavroskSelectedList)
REFLECT(UpdateNightActionSelectionCommandData, Base(CommandData), roleActionsData, startTime)
REFLECT(EndOfTheNightCommandData, Base(CommandData), nightResults, rolesData, dayAnnouncementData, cursedId)
REFLECT(DayAnnouncementCommandData, Base(CommandData), dayAnnouncementData, deadOfflines, remianSpeakers)
REFLECT(AnnounceKestruneLetterCommandData, Base(CommandData), As(message, "m"))

bool WaitForSecondPartOfTheNightActionsCommandData::IsSound(SeatRange seats) const {
    // The players in the game must all be real seats, but the magician may have chosen nobody.
    return seats.HasAll(inGamePlayerIds) && seats.HasOrNobody(magicianSelectedId);
}

bool HandleTavroskNightCommandData::IsSound(SeatRange seats) const {
    // Both lists may carry nobody, so a choice that was not made does not fail the message.
    return seats.HasAllOrNobody(tavroskList) && seats.HasAllOrNobody(awakenedList);
}

bool WaitForThirdPartOfTheNightActionsCommandData::IsSound(SeatRange seats) const {
    // Mixes the two rules: the list of players is strict, and the selected list accepts nobody as
    // it does in HandleTavroskNightCommandData.
    return seats.HasAll(inGamePlayerIds) && seats.HasAllOrNobody(tavroskSelectedList);
}

bool DayAnnouncementCommandData::IsSound(SeatRange seats) const {
    // The nested announcement checks itself. The dead and the queue of speakers must be real
    // seats, so nobody is refused in either list.
    return dayAnnouncementData.IsSound(seats) && seats.HasAll(deadOfflines) && seats.HasAll(remianSpeakers);
}

}  // namespace dezaz::classic
