#pragma once

#include <deque>

#include "match/link/contract/ReactionResponses.h"
#include "standin/game/rules/Table.h"

namespace dezaz::standin::game {

// Whose turn it is, and how the table may react to him.
class Floor {
public:
    enum class Reactions { Allowed, None };

    explicit Floor(Table& table);

    // Both begin a step, and give the turn for the caller to announce.
    PlayerTurnDto BeginSpeech(int speaker, int next, lengths::Turn length, Reactions reactions = Reactions::Allowed);
    PlayerTurnDto BeginTurn(int seat, int next, double seconds);
    // Waits for the turn's end, and ends the step.
    Script AwaitTurn();
    // False when there is no turn.
    bool CutShort();

    // noPlayer outside a speech.
    int Speaker() const { return speaker_; }

private:
    void AllowReactions();
    bool MayReact(int seat);

    Table& table_;
    int speaker_ = noPlayer;
    std::optional<DateTime> turnEnd_;
    std::map<int, std::deque<DateTime>> latestReactions_;
    // What lies on the players' faces.
    std::vector<EmoteRecordData> emotes_;
};

// noPlayer after the last.
inline int After(const SeatList& order, std::size_t index) {
    return index + 1 < order.size() ? order[index + 1] : noPlayer;
}

}  // namespace dezaz::standin::game
