/*
 * Answers the ability questions of a classic match for an agent. Each wait starts a countdown and,
 * where the agent may act, gives Respond a question, an answer and the callback for the result.
 */
#include "classic/agents/AIAbilityUsePort.h"

#include "classic/model/Choices.h"
#include "classic/model/TimersConfig.h"

namespace dezaz::classic {

void AIAbilityUsePort::WaitForDeadAnnounceInquiry(float spentTime, Callback<bool> doneAction, float) {
    Countdown(spentTime, Timers().DefaultStartTimer());
    Respond(Question::DieHardInquiry, 1, [=](int answer) { Call(doneAction, answer == 1); });
}

void AIAbilityUsePort::WaitForMayorAction(float spentTime, const Seats& availablePlayers, bool, bool amIMayor,
                                          Callback<int> doneAction) {
    constexpr float onlookersDelay = 3;
    // Onlookers count three seconds longer than the mayor: if WaitForMayor() were 10, he would get
    // 10 and they 13.
    Countdown(spentTime, Timers().WaitForMayor() + (amIMayor ? 0 : onlookersDelay));
    Respond(Question::MayorDecision, nobody, doneAction, availablePlayers);
}

void AIAbilityUsePort::WaitForGuardianAction(float spentTime, bool canSelect, bool, int, DateTime, Callback<float>,
                                             Callback<int> onComplete) {
    Countdown(spentTime, Timers().EarlyMidDaySleep());
    // Without canSelect only the countdown runs, and onComplete is not called.
    if (canSelect) Respond(Question::Guardian, BombCode::noSacrifice, onComplete);
}

}  // namespace dezaz::classic
