/*
 * Marks how the match moves through its phases: the intro night, the blind day, then days and
 * nights with their numbered parts. Announcements of timed phases carry their start and end in
 * UTC, while the transitions between phases have no data beyond the match id. Speaking turns share
 * one turn record, which names the current and the next player.
 */
#pragma once

#include "match/link/contract/Response.h"

namespace dezaz::match {

struct IntroNightAnnouncementResponse : Response {};
struct BlindDayAnnouncementResponse : Response {};

struct DayAnnouncementResponse : Response {
    int Day = 0;
};

// The member has the name of its type, which therefore needs the namespace in front.
struct DayPlayerSpeakingResponse : Response {
    match::PlayerTurnDto PlayerTurnDto;
};

struct BlindDayPlayerSpeakingResponse : Response {
    match::PlayerTurnDto PlayerTurnDto;
};

struct NightAnnouncementResponse : Response {
    DateTime StartTime;
    DateTime EndTime;
    int NightNumber = 0;
};

struct NightPartOneAnnouncementResponse : Response {
    DateTime StartTime;
    DateTime EndTime;
};

struct NightPartTwoAnnouncementResponse : Response {
    DateTime StartTime;
    DateTime EndTime;
};

struct NightPartThreeAnnouncementResponse : Response {
    DateTime StartTime;
    DateTime EndTime;
};

// Splits the night's losses by cause, whereas the elimination record below splits them by new and
// earlier ones and keeps ghosts apart from the dead.
struct NightActionResultResponse : Response {
    std::vector<int> PlayersEliminatedByInactivity;
    std::vector<int> PlayersEliminatedByNightActions;
};

struct NightEliminationResponse : Response {
    std::vector<int> AlreadyDeadPlayers;
    std::vector<int> NewEliminatedPlayers;
    std::vector<int> AlreadyGhostPlayers;
    std::vector<int> NewGhostPlayers;
};

// For these the type is the whole message, so merging two of them would lose the difference.
struct IntroNightToDayTransitionResponse : Response {};
struct NightToDayTransitionResponse : Response {};
struct DayToNightTransitionResponse : Response {};
struct NightPartOneToTwoTransitionResponse : Response {};
struct NightPartTwoToThreeTransitionResponse : Response {};
struct DravokSixthsenseAnnounceResponse : Response {};
struct DravokNegotiatorAnnounceResponse : Response {};
struct SecondVoteEliminationPhaseAnnounceResponse : Response {};

}  // namespace dezaz::match
