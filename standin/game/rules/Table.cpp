/*
 * Keeps the clock of a match and connects its scripts with the outside. A script that pauses
 * leaves its handle here, and Advance resumes it when the deadline has come. Requests enter
 * through Take and go to a taker or an open prompt, whose answer may shorten the pause. Messages
 * gather in the outbox until they are collected, and those worth repeating are also logged for
 * Replay.
 */
#include "standin/game/rules/Table.h"

#include <algorithm>

#include "standin/game/rules/Deck.h"

namespace dezaz::standin::game {

// The members are initialised in the order of their declaration, and the deal needs both the setup
// and the dice. They must stay declared before the seats.
Table::Table(MatchSetup matchSetup, Books& matchBooks, DateTime now)
    : setup(std::move(matchSetup)),
      books(matchBooks),
      dice(setup.seed),
      seats(setup, Deal(setup.players, dice)),
      now_(now) {
    for (const int seat : seats.Humans()) seats[seat].offlineSince = now;
}

// There is one end and one waiting handle for the whole table, so only one script can pause at a
// time.
Table::Wait Table::PauseUntil(DateTime end) {
    pauseEnd_ = end;
    return {{}, *this};
}

double Table::Hurried(double seconds) const {
    // Relies on the order of Life: NotInPlay and Alive pass, so a human game master counts too,
    // while ghosts and the dead do not.
    const auto takesPart = [](const Seat& seat) { return seat.isHuman && seat.life <= Life::Alive; };
    return seats.Where(takesPart).empty() ? std::min(seconds, lengths::hurriedTurn) : seconds;
}

void Table::Send(Audience to, Message message, Kept kept) {
    if (to.none()) return;
    if (kept == Kept::Newest) {
        // Removes earlier messages of this type whoever they were for, not just those to the same
        // audience.
        std::erase_if(log_, [&](const Logged& logged) { return logged.message.Type() == message.Type(); });
    }
    if (kept != Kept::Never) log_.push_back({{message, to}, kept});
    outbox_.push_back({std::move(message), to});
}

void Table::Forget(Kept kept) {
    std::erase_if(log_, [kept](const Logged& logged) { return logged.kept == kept; });
}

void Table::BeginStep() {
    ++stepNumber_;
    stepTakers_.clear();
    prompts_.clear();
    onAllAnswered_ = {};
    seatsToAskAgain_.clear();
    Forget(Kept::Step);
}

void Table::PutPrompts() {
    for (Prompt& prompt : prompts_) {
        if (!std::exchange(prompt.isPut, true)) Send(prompt.seat, prompt.question);
    }
}

bool Table::HasPromptForHuman() const {
    return std::ranges::any_of(prompts_, [this](const Prompt& prompt) { return seats[prompt.seat].isHuman; });
}

Script Table::AwaitAnswers(DateTime end) {
    PutPrompts();
    // Runs only when an answer empties the prompts. Without any prompt the pause lasts its full
    // time.
    onAllAnswered_ = [this] { EndPauseBy(now_); };
    // The difference is the grace as a span of time, already divided by the pace.
    co_await PauseUntil(end + (In(lengths::grace) - now_));
    BeginStep();
}

// With one human at most and no prompt for him, a short wait gives nothing away, as no other human
// could draw a conclusion from it.
double Table::SecretLength(double seconds) const {
    return HasOneHumanAtMost() && !HasPromptForHuman() ? lengths::idleNightPart : seconds;
}

Script Table::AwaitSecretAnswers(DateTime end) {
    const bool mayBeLate = !HasOneHumanAtMost() || HasPromptForHuman();
    // A lone human who was asked need not sit out the rest: the pause ends a grace period after
    // the last answer. With more humans it keeps its full length.
    if (HasOneHumanAtMost() && mayBeLate) onAllAnswered_ = [this] { EndPauseBy(In(lengths::grace)); };
    PutPrompts();
    co_await PauseUntil(mayBeLate ? end + (In(lengths::grace) - now_) : end);
    BeginStep();
}

std::optional<DateTime> Table::NextDeadline() const {
    if (!waiting_) return std::nullopt;
    return seatsToAskAgain_.empty() ? pauseEnd_ : std::min(pauseEnd_, seatsToAskAgain_.begin()->first);
}

void Table::Advance(DateTime now) {
    for (auto due = NextDeadline(); due && *due <= now; due = NextDeadline()) {
        // The clock moves from deadline to deadline. With deadlines at 10 and 12 and a call for
        // 20, the scripts see 10, then 12, and only then does it reach 20.
        now_ = std::max(now_, *due);
        if (*due == pauseEnd_) {
            // The handle is taken out before it is resumed, because the script stores a new one at
            // its next pause.
            std::exchange(waiting_, {}).resume();
        } else {
            AskAgain(seatsToAskAgain_.extract(seatsToAskAgain_.begin()).mapped());
        }
    }
    now_ = std::max(now_, now);
}

bool Table::Take(int seat, const Message& request) {
    // A taker of the step hides a standing one of the same type. Once a taker is found its answer
    // is final, and no prompt is tried even if it refuses.
    for (const auto* takers : {&stepTakers_, &standingTakers_}) {
        const auto found = takers->find(&request.Type());
        if (found != takers->end()) return found->second(seat, request.Record());
    }
    return TakeAnswer(seat, request);
}

bool Table::TakeAnswer(int seat, const Message& request) {
    const auto prompt = std::ranges::find_if(prompts_, [&](const Prompt& each) {
        return each.isPut && each.seat == seat && *each.answerType == request.Type();
    });
    // The taker may Ask again while it runs, since a list keeps its iterators valid when it grows.
    // It must not call BeginStep, which would destroy the prompt in use.
    if (prompt == prompts_.end() || !prompt->taker(seat, request.Record())) return false;
    prompts_.erase(prompt);
    // An answer may lead to a further question.
    PutPrompts();
    // Comes after the further prompts are added, so a follow-up question keeps the pause going.
    if (prompts_.empty() && onAllAnswered_) onAllAnswered_();
    return true;
}

void Table::Replay(int seat) {
    for (const Logged& logged : log_) {
        if (logged.to[seat]) outbox_.push_back({logged.message.In(Envelope::CatchUp), seat});
    }
    // The catch-up of a prompt opens nothing.
    if (std::ranges::any_of(prompts_, [seat](const Prompt& prompt) { return prompt.isPut && prompt.seat == seat; })) {
        seatsToAskAgain_.emplace(now_.AddSeconds(lengths::beforeAskingAgain), seat);
    }
}

void Table::AskAgain(int seat) {
    // A prompt answered in the meantime is gone from the list, so it is not repeated.
    for (const Prompt& prompt : prompts_) {
        if (prompt.isPut && prompt.seat == seat) Send(seat, prompt.question);
    }
}

}  // namespace dezaz::standin::game
