#pragma once

#include <cstdint>
#include <string>

#include "classic/model/Enums.h"

// The statistics of a finished match, under the names that the server expects.
namespace dezaz::classic {

struct PlayerMatchData {
    std::string uuid;
    RoleList role = RoleList::Default;
    std::vector<std::string> player_acts;
};

struct MatchStatsData {
    int match_status = 1;
    // The winner's TeamsideRole plus one.
    int winner_side = 0;
    std::int64_t end_time = 0;
    std::vector<PlayerMatchData> players;
};

struct ReportGod {
    std::string reporter;
    int reason = 0;
};

struct GodFinishedGameData {
    std::string uuid;
    RoleList role = RoleList::God;
    std::vector<std::string> player_acts;
    std::vector<ReportGod> reports;
    int score = 10;
};

struct GodModeMatchStatsData : MatchStatsData {
    GodFinishedGameData god;
};

}  // namespace dezaz::classic
