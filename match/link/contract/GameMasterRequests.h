/*
 * Declares the game master's interventions against a player or a turn, and the score that players
 * give him. Target names the player acted on; the turn and challenge requests have none.
 */
#pragma once

#include "match/link/contract/Request.h"

namespace dezaz::match {

// The values are not consecutive, and zero is none of them.
enum class GameMasterScoreType { Disqualified = -2, Indifferent = 1, Satisfied = 2 };

struct GameMasterInstantEliminationRequest : Request {
    int Target = 0;
};

struct GameMasterNightEliminationRequest : Request {
    int Target = 0;
};

struct GameMasterPrivateWarningRequest : Request {
    int Target = 0;
};

struct GameMasterPublicWarningRequest : Request {
    int Target = 0;
};

struct GameMasterRevokeVotePermissionRequest : Request {
    int Target = 0;
};

struct GameMasterSkipTurnRequest : Request {};
struct GameMasterReserveChallengeSpeakingRequest : Request {};
struct GameMasterRevokeChallengeSpeakingRequest : Request {};

// A player's rating of the game master.
struct GameMasterScoreRequest : Request {
    GameMasterScoreType Score = GameMasterScoreType::Indifferent;
};

}  // namespace dezaz::match
