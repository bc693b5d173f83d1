#pragma once

#include <variant>

#include "classic/ports/IPlayerSelectionPort.h"

namespace dezaz::classic {

// What the local player hands back in a step: a seat or a dialogue's code, yes or no, a role or a card. Empty stands
// for "the answer that the step holds now".
using StepAnswer = std::variant<std::monostate, int, bool, RoleList, LastMove>;
using AnswerReceiver = Callback<const StepAnswer&>;

template <class T>
T AnswerOr(const StepAnswer& answer, T fallback) {
    const T* value = std::get_if<T>(&answer);
    return value ? *value : fallback;
}

// Whether an answer is handed over now, or kept until the step's time runs out.
enum class Handover { AtTimeout, AtOnce };
using AnswerSender = Callback<const StepAnswer&, Handover>;

enum class TimerType { Default, HUD, OnPlayer, Both };

// A countdown that ends in exactly one answer.
struct TimedStep {
    float spentTime = 0;
    float time = defaultTimer;
    StepAnswer onTimeoutData;
    TimerType timerType = TimerType::HUD;
    // The seat whose board shows the countdown; nobody stands for the local player's.
    int playerId = nobody;
    // Takes the rings of an earlier selection off the boards.
    bool resetSelector = true;
    Action onStart;
    AnswerReceiver onComplete;
};

// One button of a dialogue. With a data source it can be pressed only while that names somebody.
struct DialogueCallbackModel {
    Action action;
    std::function<StepAnswer()> data;

    bool CanAct() const { return !data || data() != StepAnswer(nobody); }
};

}  // namespace dezaz::classic
