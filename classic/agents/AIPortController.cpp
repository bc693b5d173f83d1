/*
 * Fits a model with an agent's three ports and settles what those ports answer. The port's own
 * default comes first, a lively mind may replace it, and a matching script has the last word.
 * Respond then delivers the result at once, or through the mind after a pause.
 */
#include "classic/agents/AIPortController.h"

#include "classic/agents/AIAbilityUsePort.h"
#include "classic/agents/AICommonPort.h"
#include "classic/agents/AIPlayerSelectionPort.h"
#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/model/GameModel.h"
#include "classic/model/UserInputs.h"

namespace dezaz::classic {

void GiveAgentPorts(GameModel& model, const AgentOptions& options) {
    // One mind is shared by all three ports, so a speaking turn it has yet to end is known to each
    // of them.
    const auto mind = options.isLively ? std::make_shared<AgentMind>(model) : nullptr;
    model.SetPorts(std::make_shared<AICommonPort>(model, options, mind),
                   std::make_shared<AIPlayerSelectionPort>(model, options, mind),
                   std::make_shared<AIAbilityUsePort>(model, options, mind));
    if (mind) model.screen = mind;
    model.Strategy().SetTimerCallback();
}

std::optional<AIPortController::Reply> AIPortController::Decide(Question question, Reply own, const Seats& offered,
                                                                int about) const {
    if (mind_) own = mind_->Decide(question, own, offered, about);
    if (!options_.answers) return own;
    // A field left out of a scripted line matches everything: a line with seat 3 and no day
    // applies to seat 3 on every day.
    const auto fits = [](std::optional<int> wanted, int value) { return !wanted || *wanted == value; };
    const ScriptedAnswer* scripted = FindIf(*options_.answers, [&](const ScriptedAnswer& line) {
        return line.question == question && fits(line.seat, MySeat()) && fits(line.day, gameModel.dayCounter) &&
               fits(line.about, about);
    });
    if (!scripted) return own;
    if (scripted->answer == ScriptedAnswer::none) return std::nullopt;
    const int answer =
        scripted->answer == ScriptedAnswer::random ? UserInputs::SelectRandomFromList(offered) : scripted->answer;
    // A line without a detail keeps the one already decided, which may be the mind's.
    return Reply{answer, scripted->detail.value_or(own.detail)};
}

void AIPortController::Respond(Question question, int own, const Callback<int>& doneAction, const Seats& offered,
                               int about) const {
    const std::optional<Reply> reply = Decide(question, {own}, offered, about);
    if (!reply || reply->answer == ScriptedAnswer::none) return;
    if (!mind_) return Call(doneAction, reply->answer);
    // The callback and answer are copied, because this call returns before they are used.
    mind_->ThinkAbout(question, [doneAction, answer = reply->answer] { Call(doneAction, answer); });
}

void AIPortController::Countdown(float spentTime, float length) const {
    if (Timer()) Timer()->Start(spentTime, length == defaultTimer ? Timers().DefaultStartTimer() : length);
}

const TimersConfig& AIPortController::Timers() const {
    return gameModel.Config().timersConfig;
}

int AIPortController::MySeat() const {
    return gameModel.playerController.myId;
}

}  // namespace dezaz::classic
