/*
 * Declares the messages of the chaos phase: its start, the handshaking among candidates, each
 * selection and the result.
 */
#pragma once

#include "match/link/contract/Response.h"

namespace dezaz::match {

struct ChaosStartedAnnouncementResponse : Response {
    std::vector<int> InChaosPlayers;
    DateTime StartTime;
    DateTime EndTime;
};

struct ChaosHandshakingResponse : Response {
    std::vector<int> CandidatePlayers;
    DateTime StartTime;
    DateTime EndTime;
};

struct ChaosHandshakeSelectResponse : Response {
    // The player who chose; CandidateId is the one chosen.
    int VoterId = 0;
    int CandidateId = 0;
};

struct ChaosHandshakingResultResponse : Response {
    // False when the chaos repeats.
    bool IsOver = false;
};

}  // namespace dezaz::match
