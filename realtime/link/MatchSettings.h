#pragma once

#include "realtime/client/Records.h"

namespace dezaz::realtime {

struct MatchSettings {
    int minLobbySize = 0;
    int maxLobbySize = 0;
    int minVersion = 0;
    // Kept with the settings; the request builds its own query.
    std::string queryString;
    bool isPlayerOverAge = false;
    bool isPlayerExperienced = false;
    bool isAgeApplied = false;
    bool isExperienceApplied = false;
    bool amIGod = false;
};

// Added to the matchmaking version, so that the players of an event meet only each other.
struct StaticDataContainer {
    static int NakamaMatchmakingSeed();
    // Fails for a negative one.
    static void SetNakamaMatchmakingSeed(int seed);
};

// The ticket for these settings and the match type that the player chose.
MatchmakerRequest BuildMatchmakerRequest(const MatchSettings& settings);

}  // namespace dezaz::realtime
