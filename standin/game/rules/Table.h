#pragma once

#include <functional>
#include <list>

#include "engine/base/Lists.h"
#include "match/link/api/Message.h"
#include "standin/game/rules/Dice.h"
#include "standin/game/rules/Lengths.h"
#include "standin/game/rules/Script.h"
#include "standin/game/rules/Seating.h"

namespace dezaz::standin::game {

// For how long a message is repeated to one who comes back. Newest is for the match, but only the last of its type.
enum class Kept { Never, Step, Day, Match, Newest };

struct Delivery {
    Message message;
    Audience to;
};

// What the scripts of a match share: the seats, the time, and the means to tell, to ask and to wait.
class Table {
public:
    struct Wait : std::suspend_always {
        void await_suspend(std::coroutine_handle<> script) const { table.waiting_ = script; }
        Table& table;
    };
    template <class Request>
    using Taker = std::function<bool(int seat, const Request&)>;

    Table(MatchSetup matchSetup, Books& matchBooks, DateTime now);

    const MatchSetup setup;
    Books& books;
    Dice dice;
    Seating seats;
    int day = 0;

    // Time

    DateTime Now() const { return now_; }
    DateTime In(double seconds) const { return now_.AddSeconds(seconds / setup.pace); }
    // co_await table.Pause(3);
    Wait Pause(double seconds) { return PauseUntil(In(seconds)); }
    Wait PauseUntil(DateTime end);
    void EndPauseBy(DateTime end) { pauseEnd_ = std::min(pauseEnd_, end); }
    double LengthFor(int seat, lengths::Turn turn) const { return seats[seat].isHuman ? turn.human : turn.computer; }
    double Hurried(double seconds) const;

    // Telling

    template <class T>
    void Tell(Audience to, T response, Kept kept = Kept::Never) {
        Send(to, Live(std::move(response)), kept);
    }
    template <class T>
    void TellAll(T response, Kept kept = Kept::Never) {
        Tell(Audience::All(), std::move(response), kept);
    }
    void Send(Audience to, Message message, Kept kept = Kept::Never);
    void Forget(Kept kept);

    // Listening. A taker says whether the request counted; if not, it has changed nothing.

    // Ends the step before: its takers, its prompts, and the messages that were kept for it.
    void BeginStep();
    int StepNumber() const { return stepNumber_; }
    template <class Request>
    void DuringStep(Taker<Request> taker) {
        stepTakers_[&TypeOf<Request>()] = Untyped(std::move(taker));
    }
    template <class Request>
    void Always(Taker<Request> taker) {
        standingTakers_[&TypeOf<Request>()] = Untyped(std::move(taker));
    }

    // Prepares a prompt that takes one answer. It goes out with the next PutPrompts.
    template <class Request, class Question>
    void Ask(int seat, Question question, Taker<Request> taker) {
        prompts_.push_back({seat, Live(std::move(question)), &TypeOf<Request>(), Untyped(std::move(taker))});
    }
    // The same for a choice among the question's available players.
    template <class Request, class Question>
    void AskForTarget(int seat, Question question, int& target) {
        Ask<Request>(seat, question, [&target, offered = question.AvailablePlayers](int, const Request& answer) {
            if (!Contains(offered, answer.TargetId)) return false;
            target = answer.TargetId;
            return true;
        });
    }
    void PutPrompts();
    bool HasPromptForHuman() const;
    // These put the prompts and end the step. The first waits for the answers, at most until a little after the
    // moment that they name. The second lasts until then, as a wait that ended early would tell who has a role.
    Script AwaitAnswers(DateTime end);
    Script AwaitSecretAnswers(DateTime end);
    // What a secret step with the prompts prepared so far takes, if its full length is that.
    double SecretLength(double seconds) const;

    // For the match

    std::optional<DateTime> NextDeadline() const;
    void Advance(DateTime now);
    bool Take(int seat, const Message& request);
    // Sends him what he has missed, and a little later the prompts that are still open.
    void Replay(int seat);
    std::vector<Delivery> TakeDeliveries() { return std::exchange(outbox_, {}); }

private:
    using AnyTaker = std::function<bool(int seat, const void* request)>;
    struct Prompt {
        int seat;
        Message question;
        const TypeInfo* answerType;
        AnyTaker taker;
        bool isPut = false;
    };
    struct Logged : Delivery {
        Kept kept;
    };

    template <class T>
    Message Live(T response) const {
        response.MatchId = setup.matchId;
        return Message::Live(std::move(response));
    }
    template <class Request>
    static AnyTaker Untyped(Taker<Request> taker) {
        return [taker](int seat, const void* request) { return taker(seat, *static_cast<const Request*>(request)); };
    }
    bool TakeAnswer(int seat, const Message& request);
    void AskAgain(int seat);
    bool HasOneHumanAtMost() const { return seats.Humans().size() <= 1; }

    DateTime now_;
    DateTime pauseEnd_;
    std::coroutine_handle<> waiting_;
    std::multimap<DateTime, int> seatsToAskAgain_;

    int stepNumber_ = 0;
    std::map<const TypeInfo*, AnyTaker> stepTakers_;
    std::map<const TypeInfo*, AnyTaker> standingTakers_;
    std::list<Prompt> prompts_;
    std::function<void()> onAllAnswered_;

    std::vector<Delivery> outbox_;
    std::vector<Logged> log_;
};

}  // namespace dezaz::standin::game
