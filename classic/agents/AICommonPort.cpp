/*
 * Plays the common steps of a classic match for an agent: speaking turns, votes, last move cards
 * and the gun. Methods start a countdown where the step has a time limit, then pass a question
 * with a ready answer to Respond, which gets the callback. Timer() and Mind() may each be null, so
 * they are tested before use.
 */
#include "classic/agents/AICommonPort.h"

#include "classic/model/TimersConfig.h"
#include "classic/model/UserInputs.h"

namespace dezaz::classic {
namespace {

constexpr float yesRate = 0.4f;
// A screen announces a speaker before his time begins, and a host among people must not end it earlier.
constexpr float announcementSeconds = 8;

}  // namespace

void AICommonPort::SetTimeoutCallback(Action onTimeout, std::function<bool()>) {
    // Without a timer the callback is dropped, and no timeout will be reported.
    if (Timer()) Timer()->SetTimeoutCallback(std::move(onTimeout));
}

void AICommonPort::SetHostTimeoutCallbackStop(bool isStopHostTimer) {
    if (isStopHostTimer) StopHostTimer();
}

void AICommonPort::StopHostTimer() {
    if (Timer()) Timer()->Stop();
}

void AICommonPort::WaitForSeconds(float time, Action onComplete) {
    // Without a timer there is no wait: onComplete is called at once, so the flow goes on.
    Timer() ? Timer()->Wait(time, std::move(onComplete)) : Call(onComplete);
}

void AICommonPort::ActivateVoice(const SpeakingTurn& turn, const std::optional<HandshakeTurn>& handshake,
                                 Callback<bool>, Callback<bool> onComplete) {
    // A handshake takes precedence over a challenge, and a challenge over a normal turn.
    const float length = handshake          ? Timers().HandshakeSpeak()
                         : turn.isChallenge ? Timers().ChallengeSpeak()
                                            : Timers().NormalSpeak();
    // Only an agent with a Mind() gets the extra time: if NormalSpeak() were 30, it would count 38
    // and the others 30.
    Countdown(turn.spentTime, length + (Mind() ? announcementSeconds : 0));
    // A handshake only needs its countdown; the mind is not told and onComplete is not called.
    if (handshake) return;
    if (Mind()) Mind()->OnTurn(turn);
    // Only the speaker's own agent may end the turn, and the answer 1 is passed on as true.
    if (turn.currentSpeakerId == MySeat())
        Respond(Question::EndTurn, 1, [=](int answer) { Call(onComplete, answer == 1); });
}

void AICommonPort::AnnounceChallenge(int getter, bool amICurrentSpeaker, std::function<bool()>) {
    if (Mind() && amICurrentSpeaker) Mind()->OnAskedForChallenge(getter);
}

void AICommonPort::WaitForInquiryVote(bool canIVote, float spentTime, Callback<int> finish) {
    Countdown(spentTime, Timers().InquiryVote());
    // Who may not vote reports 0 at once, so the caller still gets its callback.
    if (!canIVote) return Call(finish, 0);
    Respond(Question::InquiryVote, UserInputs::GetRandomVote(yesRate), finish);
}

void AICommonPort::WaitForInitialVote(int toBeVoted, int, bool canIVote, float spentTime, Callback<int> finish,
                                      bool isReallyInitialVote, const Seats&) {
    Countdown(spentTime, isReallyInitialVote ? Timers().InitialVote() : Timers().SecondVoteOneInDefense());
    if (!canIVote) return Call(finish, 0);
    // Seat 0 is the one that a person may play, and agents let him stay.
    const int own = toBeVoted == 0 ? 0 : UserInputs::GetRandomVote(yesRate);
    // The flag picks the question here as it picked the time above: true gives InitialVote for
    // both, false gives FinalVote with the time for a second vote. toBeVoted goes along to name
    // the seat in question.
    Respond(isReallyInitialVote ? Question::InitialVote : Question::FinalVote, own, finish, {}, toBeVoted);
}

void AICommonPort::WaitForLastMoveCommand(float spentTime, int, const std::vector<LastMove>& lastMoves, bool canSelect,
                                          Callback<LastMove> onComplete) {
    Countdown(spentTime, Timers().WaitForLastMoveSelector());
    if (!canSelect) return;
    // Respond deals in int answers, so the card is cast to int here and back to LastMove in the
    // callback.
    Respond(Question::Card, static_cast<int>(UserInputs::SelectRandomFromList(lastMoves)),
            [=](int card) { Call(onComplete, static_cast<LastMove>(card)); });
}

void AICommonPort::OpenGunCarrierAbility(const Seats& availablePlayers, Callback<int> onChosen, bool canUse) {
    // The ready answer is none. Without canUse nothing is asked and onChosen is not called.
    if (canUse) Respond(Question::GunShot, ScriptedAnswer::none, onChosen, availablePlayers);
}

}  // namespace dezaz::classic
