/*
 * Declares the answers to a game master's actions, grouped by who receives them. One action can
 * have a private and a public form, as a warning does: the private one is empty, since it goes to
 * the player concerned, and the public one names the Target.
 */
#pragma once

#include <map>

#include "match/link/contract/Response.h"
#include "match/link/contract/RoleType.h"

namespace dezaz::match {

// To the game master.

struct GameMasterPlayerRoleBinding : Response {
    // Roles keyed by player, at most one for each.
    std::map<int, RoleType> PlayerRoles;
};

struct GameMasterActionPermissionGrantedResponse : Response {
    int DefaultSelectedTarget = 0;
};

struct GameMasterActionsPermissionRevokeResponse : Response {};
struct GameMasterActionRejectedResponse : Response {};
struct GameMasterReservedChallengeSpeakingResponse : Response {};
struct GameMasterRevokedChallengeSpeakingResponse : Response {};

struct GameMasterUsedUpEliminationAbilityResponse : Response {
    int MaximumUsage = 0;
};

struct GameMasterUsedUpChallengeAbilityResponse : Response {
    int MaximumUsage = 0;
};

struct GameMasterUsedUpRevokeVotePermissionAbilityResponse : Response {
    int MaximumUsage = 0;
};

// To the player whom he acted on.

struct GameMasterPrivateWarningResponse : Response {};
struct GameMasterPrivateRevokedVotePermissionResponse : Response {};
struct GameMasterPrivateSkippedTurnResponse : Response {};
struct GameMasterPrivateEliminationResponse : Response {};

// To the table.

struct GameMasterPublicWarningResponse : Response {
    int Target = 0;
};

struct GameMasterPublicRevokedVotePermissionResponse : Response {
    int Target = 0;
};

struct GameMasterInstantEliminationResponse : Response {
    // A list beside the single Target, so one elimination can report several deaths.
    std::vector<int> DeadPlayerIds;
    int Target = 0;
};

struct GameMasterNightEliminationResponse : Response {
    // Several at once, unlike the request, which names a single Target.
    std::vector<int> Targets;
};

struct GameMasterChallengeSpeakingResponse : Response {
    // Qualified for the same reason as in SpecialChallengeSpeakingResponse: member and type share
    // a name.
    match::PlayerTurnDto PlayerTurnDto;
};

struct GameMasterScoreAvailabilityResponse : Response {
    bool IsAvailable = false;
};

}  // namespace dezaz::match
