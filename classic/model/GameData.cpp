/*
 * Gives the snapshot of a match its serialized form. The lists below bind each member to a mostly
 * abbreviated key, and GetSerializeData turns the whole tree, from GameData down through players
 * and their roles, into one JSON text. Both sides of a rejoin have to agree on these keys.
 */
#include "classic/model/GameData.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

// A key has to be unique within its own type but not across types: "if" is isFakeHost in
// PlayerModelData and isGameFinished in GameModelData, and "pd" occurs at three levels.
REFLECT(RoleModelData, roleType, As(abilityUsed, "au"), As(nightActionsCount, "nc"), As(limitedAbilityUsed, "lau"),
        As(shieldUsed, "su"))
REFLECT(PlayerModelData, As(playerData, "pd"), As(visiblePlayers, "vp"), As(isSpectator, "is"), As(isOffline, "io"),
        As(isFakeHost, "if"), As(roleModelData, "rmd"), As(canChallenge, "cc"), playerStats)
REFLECT(NightModel, nightStateType)
REFLECT(GodAbilitiesData, As(kickAbilityUsed, "kau"), As(challengeUsed, "gcau"), As(votePermissionAbilityUsed, "vpau"))
REFLECT(GodScoreObject, playerId, score)
REFLECT(PlayerControllerData, As(playerData, "pd"), As(players, "pl"), As(spectatorsId, "sid"), As(offlinesId, "oi"),
        As(challengedPlayersId, "ci"), As(bombId, "bi"), As(bombPassword, "bp"), As(bombSelectedPassword, "bsp"),
        As(nightActionsData, "nd"), As(firstSpeakerId, "spi"), As(inDefensePlayerIds, "dp"),
        As(playersWithEqualVotes, "pe"), As(tempDezazId, "ti"), spectatorRoles, As(lastInquiryDate, "lid"),
        As(offlineModelList, "ol"), As(exposedRolePlayers, "erp"), As(tavroskList, "tvl"), As(gunCId, "gi"),
        As(gunType, "gt"), As(gunCarrierTargetId, "gca"), As(magicianDisabledId, "mdi"),
        As(playerKilledByTheGunCarrier, "kgc"), As(gunCarrierUsedRealGun, "gcurg"), As(nightModel, "NST"),
        As(godTargetId, "gti"), As(godKickPlayerIds, "gkpi"), As(godVotePermissionTakenIds, "gkvp"), As(godId, "mi"),
        As(godUsedAbilitiesData, "rgad"), As(lastRecievedEmoteNames, "lren"), silencedId,
        dayNumberWhenChoosingSilentCard, lastExitPlayerId, godData, scoreObjects)
REFLECT(GameModelData, As(playerCount, "pc"), As(isGameFinished, "if"), As(clientMessage, "cm"), As(dayCounter, "dc"),
        As(isNight, "in"), As(usedInquiryCount, "uic"))
REFLECT(RoleCardControllerData, As(shuffledRoleCards, "rl"))
REFLECT(GameData, As(gameModelData, "gmd"), As(playerData, "pd"), As(partyCardData, "pcd"),
        As(lastMoveModelData, "lmmd"), As(gameState, "gs"))

std::string GameData::GetSerializeData() const {
    // Writes the members as they stand and does not ask the match for newer values. The day
    // counter, for instance, ends up under "dc" inside "gmd".
    return ToJson(*this).Dump();
}

}  // namespace dezaz::classic
