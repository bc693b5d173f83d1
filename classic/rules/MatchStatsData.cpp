/*
 * Lists the fields of the match statistics for reflection, with the god-mode record taking in
 * those of MatchStatsData through Base.
 */
#include "classic/rules/MatchStatsData.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(PlayerMatchData, uuid, role, player_acts)
REFLECT(MatchStatsData, match_status, winner_side, end_time, players)
REFLECT(ReportGod, reporter, reason)
REFLECT(GodFinishedGameData, uuid, role, player_acts, reports, score)
REFLECT(GodModeMatchStatsData, Base(MatchStatsData), god)

}  // namespace dezaz::classic
