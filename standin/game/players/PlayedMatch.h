#pragma once

#include <memory>

#include "standin/game/players/ComputerPlayer.h"
#include "standin/game/rules/Match.h"

namespace dezaz::standin::game {

// A match with computer players in all seats that are not people's.
class PlayedMatch {
public:
    // Hears every message, whoever gets it. It must not call back.
    using Listener = std::function<void(const Delivery&)>;

    PlayedMatch(const MatchSetup& setup, Books& books, DateTime now, Listener listener);

    void Advance(DateTime now);
    // Without waiting for anybody.
    void PlayToTheEnd();
    std::optional<DateTime> NextDeadline() const;

    bool Take(int seat, const Message& request);
    void Join(int seat, std::string voiceChatId);
    void Cut(int seat);

    // Lets a computer player act for a person, as a load test needs.
    void StandIn(int seat);
    const Match& Rules() const { return rules_; }
    const Seating& Seats() const { return rules_.GetTable().seats; }
    // Requests of computer players that did not count; there should be none.
    int RefusedRequests() const { return refused_; }

private:
    struct Planned {
        int seat;
        // It lapses with the step in which it was made.
        int step;
        std::function<std::optional<Message>()> request;
    };

    void Deliver();
    void CarryOut(const Planned& plan);

    Match rules_;
    Listener listener_;
    std::map<int, std::unique_ptr<ComputerPlayer>> computers_;
    std::multimap<DateTime, Planned> plans_;
    int refused_ = 0;
};

}  // namespace dezaz::standin::game
