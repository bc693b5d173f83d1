/*
 * Runs the rules of a match together with its computer players on one clock. Deliver passes the
 * rules' messages to the listener and to the computer players, whose plans are queued by due time.
 * Advance steps through the deadlines of rules and plans in order, and a plan that falls due goes
 * through Take like a person's request, which may produce new messages and plans.
 */
#include "standin/game/players/PlayedMatch.h"

namespace dezaz::standin::game {

PlayedMatch::PlayedMatch(const MatchSetup& setup, Books& books, DateTime now, Listener listener)
    : rules_(setup, books, now), listener_(std::move(listener)) {
    for (const int seat : Seats().Taken()) {
        if (!Seats()[seat].isHuman) StandIn(seat);
    }
}

void PlayedMatch::StandIn(int seat) {
    computers_[seat] =
        std::make_unique<ComputerPlayer>(seat, Seats().PlayerCount(), Seats().Humans(), rules_.GetTable().setup.seed);
}

std::optional<DateTime> PlayedMatch::NextDeadline() const {
    const std::optional<DateTime> ofTheRules = rules_.NextDeadline();
    // Once the rules have no deadline, leftover plans do not count; this ends the loop in
    // PlayToTheEnd.
    return ofTheRules && !plans_.empty() ? std::min(*ofTheRules, plans_.begin()->first) : ofTheRules;
}

void PlayedMatch::Advance(DateTime now) {
    // The deadline is worked out anew each round, since a delivery may have queued an earlier
    // plan.
    for (auto due = NextDeadline(); due && *due <= now; due = NextDeadline()) {
        rules_.Advance(*due);
        Deliver();
        // The rules move first at a shared moment. The plan leaves the queue before it runs,
        // because running it can add others.
        if (!plans_.empty() && plans_.begin()->first <= *due) CarryOut(plans_.extract(plans_.begin()).mapped());
    }
    rules_.Advance(now);
}

void PlayedMatch::PlayToTheEnd() {
    while (const auto due = NextDeadline()) Advance(*due);
}

void PlayedMatch::CarryOut(const Planned& plan) {
    // A plan from an earlier step, or of a seat that is offline, is dropped without counting as
    // refused.
    if (plan.step != rules_.GetTable().StepNumber() || !Seats()[plan.seat].isOnline) return;
    if (const std::optional<Message> request = plan.request(); request && !Take(plan.seat, *request)) ++refused_;
}

bool PlayedMatch::Take(int seat, const Message& request) {
    const bool hasCounted = rules_.Take(seat, request);
    Deliver();
    return hasCounted;
}

void PlayedMatch::Join(int seat, std::string voiceChatId) {
    rules_.Join(seat, std::move(voiceChatId));
    Deliver();
}

void PlayedMatch::Cut(int seat) {
    rules_.Cut(seat);
    Deliver();
}

void PlayedMatch::Deliver() {
    const Table& table = rules_.GetTable();
    for (const Delivery& delivery : rules_.TakeDeliveries()) {
        listener_(delivery);
        if (delivery.message.GetEnvelope() != Envelope::Live) continue;
        for (const auto& [seat, computer] : computers_) {
            if (!delivery.to[seat]) continue;
            for (ComputerPlayer::Plan& plan : computer->Hear(delivery.message)) {
                // The step is noted at delivery, for CarryOut to compare.
                plans_.emplace(table.In(plan.seconds), Planned{seat, table.StepNumber(), std::move(plan.request)});
            }
        }
    }
}

}  // namespace dezaz::standin::game
