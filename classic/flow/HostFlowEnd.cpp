/*
 * Decides after a phase whether the match is over, goes to the handshake or continues, and sends
 * the final result. CheckEndGame tests these in that order, and FinishGame updates the statistics
 * before GetMatchStatsData gathers them for the closing command.
 */
#include "classic/flow/HostFlow.h"

#include "classic/commands/CommandChecker.h"
#include "classic/commands/Payloads.h"
#include "classic/flow/MatchAnalytics.h"
#include "data/store/DataFields.h"
#include "server/support/Utility.h"

namespace dezaz::classic {

void HostFlow::CheckEndGame(bool isNight) {
    if (rules.CheckGameFinished()) return FinishGame();
    // Exactly three playing seats start the handshake, by night or by day; four go on to the
    // checks below.
    if (std::ssize(players.GetPlayingIds()) == handshakePlayers) return ActiveHandshakeVoice(/*equalHandshake=*/false);
    if (isNight) return HandleNight(/*resetLastMoveEffects=*/false);
    if (!gameModel.IsAbleToStartInquiryVote()) return StartDaySpeaking();
    // The host's checker enters the inquiry state before the command is sent, without waiting for
    // its return.
    gameModel.Checker().SetCurrentGameState(GameStates::InquiryVote);
    Send(AnnounceStartInquiryVoteCommandData{});
}

void HostFlow::FinishGame() {
    rules.UpdateFinalMatchStats();
    rules.overalMatchStats.SetupPlayerMatchStats(players.players);
    const bool hasGod = players.GetGodId() != nobody;
    if (!hasGod) data::Field<data::HasReturnedFromMatch>().SetValue(true);
    NoteMatchEnd(this);
    // A match with a game master sends his data along with the statistics, in a command of its
    // own.
    if (hasGod)
        return Send(FinishGodModeGameCommandData{.winnerSide = gameModel.winnerSide,
                                                 .matchStatsData = {GetMatchStatsData(), players.godData}});
    Send(FinishGameCommandData{.winnerSide = gameModel.winnerSide, .matchStatsData = GetMatchStatsData()});
}

MatchStatsData HostFlow::GetMatchStatsData() const {
    // The report numbers sides one higher than the enum, so a side with value 0 is written as 1.
    MatchStatsData stats = {.winner_side = static_cast<int>(gameModel.winnerSide) + 1,
                            .end_time = server::Utility::GetCurrentUnixTime()};
    const FaceOffData& faceOff = gameModel.faceOffData;
    for (const PlayerModel& player : players.players) {
        // A player who swapped roles on his way out is reported with the one he played.
        const RoleList role = player.GetId() == faceOff.facedOffPlayerId ? faceOff.facedOffRole : player.GetRoleType();
        stats.players.push_back({player.playerData.uuid, role, player.playerStats.playerActs});
    }
    return stats;
}

}  // namespace dezaz::classic
