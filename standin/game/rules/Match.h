#pragma once

#include "standin/game/rules/FinalChat.h"
#include "standin/game/rules/LastMoves.h"
#include "standin/game/rules/Nights.h"
#include "standin/game/rules/Speeches.h"
#include "standin/game/rules/Votes.h"

namespace dezaz::realtime {
struct PlayerVoiceChatDto;
}

namespace dezaz::standin::game {

// One match by the rules, from the gathering to the end of the final chat. It has no socket, clock or thread: it is
// told the time and the requests, and leaves its messages to be taken.
class Match {
public:
    enum class State { Gathering, Running, Finished, Cancelled };

    Match(MatchSetup setup, Books& books, DateTime now);
    Match(const Match&) = delete;

    // None once all is over.
    std::optional<DateTime> NextDeadline() const { return table_.NextDeadline(); }
    // The others act at the time that was told last.
    void Advance(DateTime now) { table_.Advance(now); }
    // Whether it counted.
    bool Take(int seat, const Message& request);
    // At first, or after a cut; he then gets what he has missed.
    void Join(int seat, std::string voiceChatId);
    void Cut(int seat);
    std::vector<Delivery> TakeDeliveries() { return table_.TakeDeliveries(); }

    State GetState() const { return state_; }
    const Table& GetTable() const { return table_; }
    // Only when it is finished.
    WinnerSide Winner() const { return *fates_.Winner(); }

private:
    Script Run();
    Script Gather();
    Script Start();
    void TellStart(int seat);
    Script PlayDay();
    Script Finish();
    void Cancel(std::string reason);
    bool GiveUp(int seat);
    std::vector<realtime::PlayerVoiceChatDto> VoiceChats() const;

    Table table_;
    Fates fates_{table_};
    Floor floor_{table_};
    GameMasterTools gameMaster_{table_, fates_, floor_};
    Speeches speeches_{table_, fates_, floor_, gameMaster_};
    Votes votes_{table_, fates_, floor_, gameMaster_};
    LastMoves lastMoves_{table_, fates_};
    Nights nights_{table_, fates_};
    FinalChat chat_{table_};
    State state_ = State::Gathering;
    Script script_ = Run();
};

}  // namespace dezaz::standin::game
