#pragma once

#include "standin/game/rules/Fates.h"
#include "standin/game/rules/Floor.h"

namespace dezaz::standin::game {

// What a game master may do by day. The rules still run the match; at a table without him all of this does nothing.
class GameMasterTools {
public:
    GameMasterTools(Table& table, Fates& fates, Floor& floor);

    void BeginDay();
    // Again after whatever switches his panel off.
    void Permit();
    void EndSpeeches() { today_.maySpeak = false; }
    void Revoke();
    void EndRating();

    // What he has asked for waits for the end of the running turn, or for the morning.
    Script SpeakIfReserved(int nextSpeaker);
    Script KickIfAsked();
    Script KickInTheMorning();

    bool HasTakenVoteOf(int seat) const { return today_.withoutVote[seat]; }
    // 0 for none.
    int ScoreFrom(int seat) const { return scores_.at(seat); }

private:
    struct Today {
        bool maySpeak = true;
        bool hasReserved = false;
        int speeches = 0;
        int kicks = 0;
        Audience withoutVote;
    };

    template <class Request>
    void Offer(std::function<bool(const Request&)> act);
    template <class Request>
    void OfferOnPlayer(std::function<bool(int target)> act);
    bool Reject();
    bool Skip();
    bool TakeVoteAway(int target);
    bool Reserve();
    bool CancelReservation();
    bool PlanKick(int target, int& planned);
    void Kick(int target);
    Script FinishKick(int target, double seconds);

    Table& table_;
    Fates& fates_;
    Floor& floor_;
    Today today_;
    bool isPermitted_ = false;
    int kickNow_ = noPlayer;
    int kickInTheMorning_ = noPlayer;
    bool isRatingOpen_ = false;
    std::array<int, gameMasterId + 1> scores_{};
};

}  // namespace dezaz::standin::game
