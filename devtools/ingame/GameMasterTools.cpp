/*
 * Registers operations that imitate what the server sends in a match led by a game master. Nearly
 * all of them build one response and send it as live; the rejoin variant of the instant
 * elimination goes out as a catch-up instead. Messages without content or with a single member use
 * the shared templates, and the others have a lambda of their own.
 */
#include "devtools/ingame/DevTools.h"
#include "match/link/contract/GameMasterResponses.h"

namespace dezaz::devtools {
namespace {

using namespace match;

void RevealRolesForGameMaster() {
    using enum RoleType;
    GameMasterPlayerRoleBinding binding;
    int playerId = 0;
    // The position in the list is the player's id: 0 is a Doctor, 2 the Negotiator, 6 the Dravok
    // and 10 the last Doctor. Inserting a role shifts the ids of all that follow.
    for (const RoleType role :
         {Doctor, Citizen, Negotiator, Citizen, Citizen, Doctor, Dravok, Doctor, Doctor, Doctor, Doctor}) {
        binding.PlayerRoles[playerId++] = role;
    }
    Live(binding);
}

// T must have a member MaximumUsage, which is sent as 2. The label is the type's own name, so
// renaming the response also renames the operation for scripts that run it.
template <class T>
void AddUsedUpNotice(DevOptionRegistry& options) {
    options.Add(std::string(TypeOf<T>().Name()), {}, [] { Live(T{.MaximumUsage = 2}); });
}

void AddGameMasterNoticeTools(DevOptionRegistry& options) {
    AddUsedUpNotice<GameMasterUsedUpEliminationAbilityResponse>(options);
    AddUsedUpNotice<GameMasterUsedUpChallengeAbilityResponse>(options);
    AddUsedUpNotice<GameMasterUsedUpRevokeVotePermissionAbilityResponse>(options);
    AddSignal<GameMasterActionRejectedResponse>(options, "GameMasterActionRejectedResponse");
    AddSignal<GameMasterPrivateRevokedVotePermissionResponse>(options,
                                                              "GameMasterPrivateRevokedVotePermissionResponse");
    AddSignal<GameMasterPrivateSkippedTurnResponse>(options, "GameMasterPrivateSkippedTurnResponse");
    AddSignal<GameMasterPrivateWarningResponse>(options, "GameMasterPrivateWarningResponse");
    // This label ends in "Message" although the type ends in "Response"; a script has to use the
    // label as it is spelt here.
    AddSignal<GameMasterPrivateEliminationResponse>(options, "GameMasterPrivateEliminationMessage");
    AddMessage<GameMasterPublicRevokedVotePermissionResponse>(options, "GameMasterPublicRevokedVotePermissionResponse",
                                                              "target");
    AddMessage<GameMasterPublicWarningResponse>(options, "GameMasterPublicWarningResponse", "target");
}

}  // namespace

// The scene stays unnamed because these operations reach the presenters through messages alone.
void AddGameMasterTools(DevOptionRegistry& options, MatchScene&) {
    options.AddMain("RevealRolesForGameMaster", {}, RevealRolesForGameMaster);
    AddSignal<GameMasterReservedChallengeSpeakingResponse>(options, "GameMasterReservedChallengeSpeaking");
    AddSignal<GameMasterRevokedChallengeSpeakingResponse>(options, "GameMasterRevokedChallengeSpeaking");
    AddMessage<GameMasterActionPermissionGrantedResponse>(options, "GameMasterActionPermissionGranted", "targetPlayer");
    AddSignal<GameMasterActionsPermissionRevokeResponse>(options, "GameMasterActionsPermissionRevoke");
    options.Add("Announce_GameMaster_InstantElimination", {"eliminatedId"},
                [](int target) { Live(GameMasterInstantEliminationResponse{.Target = target}); });
    // A catch-up also carries those already dead, while the live message above names only the
    // target. The list stands before the target in the response, the reverse of the order in which
    // the arguments are asked for.
    options.Add("Rejoin_Announce_GameMaster_InstantElimination", {"eliminatedId", "deadPlayers"},
                [](int target, PlayerIds dead) { Rejoin(GameMasterInstantEliminationResponse{{}, dead, target}); });
    options.Add("Announce_GameMaster_NightElimination", {"deadIds", "ghostIds"},
                [](PlayerIds dead, PlayerIds) { Live(GameMasterNightEliminationResponse{{}, dead}); });
    AddMessage<GameMasterScoreAvailabilityResponse, bool>(options, "ShowRateGodButton", "state");
    AddGameMasterNoticeTools(options);
}

}  // namespace dezaz::devtools
