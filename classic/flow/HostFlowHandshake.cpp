/*
 * Runs the handshake vote among the last players, in which each in turn chooses one of the others.
 * StartHandleHandshakeVote opens a round, and CheckHandshakeState then asks the next voter,
 * reopens the talk after a circle, or announces the result. The rounds share startedHandshakes,
 * handshakeStartIndex and currentSpeakerId, so the start position moves on from one round to the
 * next.
 */
#include "classic/flow/HostFlow.h"

#include "classic/commands/Payloads.h"
#include "classic/flow/HandshakeOutcome.h"
#include "classic/model/UserInputs.h"
#include "engine/base/Log.h"

namespace dezaz::classic {

void HostFlow::ActiveHandshakeVoice(bool equalHandshake) {
    // The three talk at once, so none of them can end the turn.
    onCompleteVoice = FlowStep::Nothing;
    Send(ActivateSimVoiceCommandData{
        .remianSpeakers = players.GetPlayingIds(), .utcNow = Now(), .equalHandshake = equalHandshake});
}

void HostFlow::StartHandleHandshakeVote() {
    const Seats three = players.GetPlayingIds();
    const int count = static_cast<int>(three.size());
    if (count < handshakePlayers) return CheckEndGame(/*isNight=*/false);
    // The first round draws its start; later ones move one place on and wrap. With three players,
    // index 2 is followed by (2 + 1) % 3 = 0. startedHandshakes must still hold the number of
    // earlier rounds here, so it is raised only further down.
    handshakeStartIndex = startedHandshakes == 0 ? Random::Range(0, count) : (handshakeStartIndex + 1) % count;
    currentSpeakerId = three[handshakeStartIndex];
    // The indexed seat is only a starting point, since this call moves on to the seat after it. If
    // seat 5 was picked, the first voter is the first one found from seat 6 on, with the game
    // master left out.
    GetNextHandshakeVoterId();
    Log::Info("player {0} starting handshake.", currentSpeakerId);

    SeatMap<int> playerVotes;
    for (const int seat : three) playerVotes[seat] = 0;
    // Raised before the wait is sent, because the command carries this number; the first round
    // goes out as 1.
    ++startedHandshakes;
    WaitForHandshake(playerVotes, three);
}

void HostFlow::GetNextHandshakeVoterId() {
    currentSpeakerId = players.TryRemoveGodFromList(InGameFrom(currentSpeakerId + 1)).front();
}

// Takes remain by value because the voter is struck from it. He is also struck from choices, so he
// cannot choose himself.
void HostFlow::WaitForHandshake(const SeatMap<int>& playerVotes, Seats remain) {
    if (remain.empty()) return Log::Info("No more player in handshake");
    Seats choices = players.GetPlayingIds();
    std::erase(choices, currentSpeakerId);
    std::erase(remain, currentSpeakerId);
    Send(WaitForHandshakeCommandData{.voterId = currentSpeakerId,
                                     .remainPlayers = std::move(remain),
                                     .inGames = std::move(choices),
                                     .playerVotes = playerVotes,
                                     .startedHandshakes = startedHandshakes,
                                     .utcNow = Now()});
}

// The drawn choice passes through the same checks as a player's own, with the expected chooser
// filled in.
void HostFlow::SelectHandshakeRandom() {
    AnnounceHandshakeSelect(
        {handshakeSelectState.chooser, UserInputs::SelectRandomFromList(handshakeSelectState.choices)});
}

void HostFlow::AnnounceHandshakeSelect(SelectorSelected choice) {
    // Both the chooser and his target must match what was offered, and this is tested before
    // TakeChoice so that a stray message does not spend the turn.
    if (choice.selector != handshakeSelectState.chooser || !Contains(handshakeSelectState.choices, choice.selected))
        return Log::Warning("[CommandFlow] Dropped a handshake of seat {} that was not offered to him",
                            choice.selector);
    if (!TakeChoice(OpCode::AnnounceHandshakeSelect)) return;
    Send(AnnounceHandshakeSelectCommandData{.selectorSelected = choice, .startedHandshakes = startedHandshakes});
}

void HostFlow::CheckHandshakeState() {
    constexpr int mostRounds = 3;
    // The game master can still kick one of the three.
    if (std::ssize(players.GetPlayingIds()) < handshakePlayers) return CheckEndGame(/*isNight=*/false);
    const int count = players.GetHandshakeVoteCount();
    // A count of -1 marks a circle. In rounds 1 and 2 it leads to another talk; in round 3 the
    // result is announced with isLoopResult set, which ends the repetition.
    const bool isCircle = count == -1;
    if (isCircle && startedHandshakes < mostRounds) return ActiveHandshakeVoice(/*equalHandshake=*/true);
    if (isCircle || count >= handshakePlayers)
        return Send(AnnounceHandshakeResultCommandData{
            .alonePlayer = FindAlonePlayer(players, players.handshakePlayerVotes), .isLoopResult = isCircle});
    // The round is still incomplete here, so the votes so far go along with the request to the
    // next voter.
    GetNextHandshakeVoterId();
    WaitForHandshake(players.handshakePlayerVotes, players.InQueuePlayerList);
}

}  // namespace dezaz::classic
