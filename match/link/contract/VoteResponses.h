/*
 * Covers the votes of the day, from the demand for a defense through the speaking turns to the
 * elimination and its result. Votes go turn by turn: a turn record names the player concerned and
 * says whether voting is open, and demand records report who has voted so far.
 */
#pragma once

#include "match/link/contract/Response.h"

namespace dezaz::match {

struct DefenseVotingAnnouncementResponse : Response {};

struct DefenseVotePlayerTurnResponse : Response {
    // Its current turn is the player who is voted on.
    PlayerTurnDto TurnDto;
    bool IsVoteAvailable = false;
};

// Keeps the latest voter apart from the earlier ones.
struct VoteDemandResponse : Response {
    std::vector<int> PreviousVoters;
    // -1 for none.
    int LastVoterId = 0;
};

// LastDefendantId starts at 0, which is also the first seat.
struct VoteDefendantIndicatorResponse : Response {
    std::vector<int> PreviousDefendants;
    int LastDefendantId = 0;
};

struct DefenseSpeakingTurnResponse : Response {
    PlayerTurnDto TurnDto;
};

struct MidDayEliminationVoteAnnouncementResponse : Response {};
struct MidDayEliminationVotingResponse : Response {};

struct NormalEliminationVotePlayerTurnResponse : Response {
    PlayerTurnDto TurnDto;
    bool IsVoteAvailable = false;
};

struct PlayerVoteDto {
    int PlayerId = 0;
    int VoteCount = 0;
};

// One entry for a player and his count, in a list rather than a map, so look up by PlayerId and
// not by index.
struct NormalEliminationVoteResultResponse : Response {
    std::vector<PlayerVoteDto> PlayerVoteDtoCollection;
};

struct RandomExitAnnouncementResponse : Response {
    std::vector<int> Participants;
    int Victim = 0;
    DateTime StartTime;
    DateTime EndTime;
};

struct RevealWizardAnnouncementResponse : Response {
    int playerId = 0;
};

// Separates the newly lost from those lost before, and the dead from ghosts, so a client can show
// only the change or restore the whole state.
struct EliminatedPlayerAnnouncementResponse : Response {
    std::vector<int> AlreadyDeadPlayers;
    std::vector<int> AlreadyGhostPlayers;
    std::vector<int> NewDeadPlayers;
    std::vector<int> NewGhostPlayers;
    bool IsWizardEliminated = false;
};

struct EliminatedGhostedPlayerResponse : Response {
    std::vector<int> allEliminatedPlayers;
};

}  // namespace dezaz::match
