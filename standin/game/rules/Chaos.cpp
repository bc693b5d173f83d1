/*
 * Decides the end among the last three players by handshakes. Each round gives time to talk and
 * then lets each of the three choose one of the others; whoever nobody chose leaves for good. If
 * everybody was chosen, another round follows, up to three.
 */
#include "standin/game/rules/Chaos.h"

#include "match/link/contract/ChaosResponses.h"
#include "match/link/contract/DayRequests.h"

namespace dezaz::standin::game {
namespace {

constexpr int chaosRounds = 3;

Script ShakeHand(Table& table, int chooser, SeatList& unchosen) {
    const SeatList three = table.seats.Living();
    const DateTime end = table.In(table.LengthFor(chooser, lengths::handshake));
    const ChaosHandshakingResponse question{.CandidatePlayers = three, .StartTime = table.Now(), .EndTime = end};
    // A valid choice is drawn beforehand and stands if the chooser stays silent until the end.
    int chosen = table.dice.Pick(Without(three, chooser));
    table.Ask<ChaosHandshakingSelectionRequest>(chooser, question,
                                                [&](int, const ChaosHandshakingSelectionRequest& answer) {
                                                    // Someone who picks themselves is asked again, and
                                                    // the answer does not count.
                                                    if (answer.selectedPlayer == chooser) table.Tell(chooser, question);
                                                    if (!Contains(Without(three, chooser), answer.selectedPlayer))
                                                        return false;
                                                    chosen = answer.selectedPlayer;
                                                    return true;
                                                });
    co_await table.AwaitAnswers(end);

    std::erase(unchosen, chosen);
    table.TellAll(ChaosHandshakeSelectResponse{.VoterId = chooser, .CandidateId = chosen}, Kept::Step);
    co_await table.Pause(lengths::transition);
}

}  // namespace

Script PlayChaos(Table& table, Fates& fates) {
    const SeatList three = table.seats.Living();
    SeatList unchosen;
    // At most one can be left over, as nobody chooses themselves. A to B, B to A and C to A leave
    // C; A to B, B to C and C to A leave nobody and call for another round.
    for (int round = 1; unchosen.empty(); ++round) {
        table.BeginStep();
        table.TellAll(
            ChaosStartedAnnouncementResponse{
                .InChaosPlayers = three, .StartTime = table.Now(), .EndTime = table.In(lengths::chaosTalk)},
            Kept::Step);
        co_await table.Pause(lengths::chaosTalk);
        table.BeginStep();

        unchosen = three;
        for (const int chooser : three) co_await ShakeHand(table, chooser, unchosen);
        // After a third round without a result the team takes the place of the unchosen, and its
        // first member leaves below.
        if (unchosen.empty() && round == chaosRounds) unchosen = table.seats.Team();
        table.TellAll(ChaosHandshakingResultResponse{.IsOver = !unchosen.empty()});
        co_await table.Pause(lengths::notice);
    }
    table.BeginStep();
    Exits exits;
    exits.AddForGood(unchosen.front());
    co_await fates.LeaveByDay(exits);
}

}  // namespace dezaz::standin::game
