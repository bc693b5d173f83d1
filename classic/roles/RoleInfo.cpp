/*
 * Registers the lasting role records with reflection under short keys and keeps the bookkeeping of
 * Murrovane's rounds of curses.
 */
#include "classic/roles/RoleInfo.h"

#include "engine/base/Lists.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(ThessamarInfo, As(isAbilityUsed, "iau"), As(targetPlayerId, "tpi"), As(unavailablePlayers, "uap"))
REFLECT(MurrovaneInfo, As(cursedListOfMurrovane, "CLMV"), As(murrovaneCursedId, "MVC"),
        As(murrovaneExposedWithBeautifulMind, "MVEWB"), As(dayNumberWhenChoosingSilentCard, "DNCS"),
        As(hasMurrovaneBeenExposed, "mve"), As(murrovaneExitWithFaceOffLastMove, "MVEWFO"))
REFLECT(QuillardStatus, As(isSuccess, "is"), As(exposedDezaz, "epm"))
REFLECT(FaceOffData, As(facedOffPlayerId, "fopm"), As(facedOffRole, "forpm"))
REFLECT(ModeratorEliminatedPlayersModel, As(moderatorEliminatedPlayerIds, "mepi"))

bool ThessamarInfo::IsUnavailablePlayer(int playerId) const {
    return Contains(unavailablePlayers, playerId);
}

void MurrovaneInfo::SetCursedOfMurrovane(const Seats& candidates, int cursedId) {
    // An expired choice leaves the earlier curse and the round as they were.
    if (cursedId == expired) return;
    murrovaneCursedId = cursedId;
    cursedListOfMurrovane.push_back(cursedId);
    // With three candidates the third curse empties the list, so the next round starts afresh,
    // while murrovaneCursedId still holds the third.
    if (cursedListOfMurrovane.size() == candidates.size()) ResetMurrovaneCursedList();
}

}  // namespace dezaz::classic
