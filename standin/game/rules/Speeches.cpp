/*
 * Runs the speeches of a day as coroutines that give the floor to one seat at a time. The order is
 * fixed when a round starts, and each seat is checked again when its turn comes, because players
 * can die or drop out while others speak. In a normal day Speak leaves the accepted challenger in
 * a member, and Day reads it afterwards to decide whether a challenge follows. Day also looks at
 * the fates between its steps, so a decided match stops the round early.
 */
#include "standin/game/rules/Speeches.h"

#include "match/link/contract/DayRequests.h"
#include "match/link/contract/PhaseResponses.h"

namespace dezaz::standin::game {

Speeches::Speeches(Table& table, Fates& fates, Floor& floor, GameMasterTools& gameMaster)
    : table_(table), fates_(fates), floor_(floor), gameMaster_(gameMaster), auction_(table, fates, floor) {}

// IsAlive has to come first: it checks the range, while indexing the seats throws for a number
// outside them.
bool Speeches::CanSpeak(int seat) const {
    return table_.seats.IsAlive(seat) && table_.seats[seat].isOnline && seat != fates_.silenced;
}

SeatList Speeches::OrderFrom(int first) const {
    SeatList order;
    for (int step = 0; step < table_.seats.PlayerCount(); ++step) {
        // The remainder wraps round the table: with 10 players and first 27 the order starts at
        // seat 7, goes on to 9 and then from 0 to 6.
        const int seat = (first + step) % table_.seats.PlayerCount();
        if (table_.seats.IsAlive(seat) && seat != fates_.silenced) order.push_back(seat);
    }
    return order;
}

Script Speeches::BlindDay() {
    table_.TellAll(BlindDayAnnouncementResponse(), Kept::Match);
    co_await table_.Pause(lengths::transition);
    const SeatList order = OrderFrom(0);
    for (std::size_t index = 0; index < order.size(); ++index) {
        if (!CanSpeak(order[index])) continue;
        const PlayerTurnDto turn = floor_.BeginSpeech(order[index], After(order, index), lengths::blindSpeech);
        table_.TellAll(BlindDayPlayerSpeakingResponse{.PlayerTurnDto = turn}, Kept::Step);
        co_await floor_.AwaitTurn();
    }
}

Script Speeches::Day() {
    constexpr int seatsOnEachDay = 3;
    // A won challenge counts for the whole day, so this is cleared here and not with each speech.
    hasChallenged_.reset();
    auction_.Open();
    // Each day starts three seats further on: day 1 at seat 0, day 2 at seat 3, and day 5 at 12,
    // which is seat 2 among 10 players.
    const SeatList order = OrderFrom((table_.day - 1) * seatsOnEachDay);
    for (std::size_t index = 0; index < order.size() && !fates_.IsDecided(); ++index) {
        if (!CanSpeak(order[index])) continue;
        const int next = After(order, index);
        co_await Speak(order[index], next);
        co_await gameMaster_.KickIfAsked();
        // A kick can decide the match, so this is asked again before anybody else gets the floor.
        if (fates_.IsDecided()) break;
        co_await gameMaster_.SpeakIfReserved(next);
        // The challenger may have died or gone offline since he was accepted, hence the fresh
        // check.
        if (CanSpeak(challenger_)) co_await Challenge(next);
        co_await gameMaster_.KickIfAsked();
    }
    // The loop is left by break or by its condition, never by return, so the speeches and the
    // auction are closed even when the match is decided.
    gameMaster_.EndSpeeches();
    co_await auction_.Close();
    if (!fates_.IsDecided()) co_await gameMaster_.KickIfAsked();
}

Script Speeches::Speak(int speaker, int next) {
    const PlayerTurnDto turn = floor_.BeginSpeech(speaker, next, lengths::speech);
    // The client forgets it with every turn.
    SeatList mayAsk = Without(table_.seats.Living(), speaker);
    std::erase_if(mayAsk, [this](int seat) { return hasChallenged_[seat] || seat == fates_.silenced; });
    table_.Tell(mayAsk, PlayerChallengeAvailabilityResponse{.IsChallengeAvailable = true}, Kept::Step);
    table_.Tell(Audience::AllBut(mayAsk), PlayerChallengeAvailabilityResponse(), Kept::Step);
    table_.TellAll(DayPlayerSpeakingResponse{.PlayerTurnDto = turn}, Kept::Step);
    TakeChallenges(speaker);
    co_await floor_.AwaitTurn();
}

// Only a demand that the speaker accepts uses up a player's challenge for the day. One who asked
// in vain is cleared from asking_ at the next speech and may ask again.
void Speeches::TakeChallenges(int speaker) {
    asking_.reset();
    challenger_ = noPlayer;
    table_.DuringStep<ChallengeDemandRequest>([this, speaker](int seat, auto&) {
        if (challenger_ != noPlayer || seat == speaker || !CanSpeak(seat) || hasChallenged_[seat] || asking_[seat])
            return false;
        asking_.set(seat);
        table_.TellAll(ChallengeDemandResponse{.playerId = seat}, Kept::Step);
        return true;
    });
    table_.DuringStep<ChallengeAcceptRequest>([this, speaker](int seat, const ChallengeAcceptRequest& accept) {
        const int chosen = accept.challengeDemandant;
        // IsAlive guards the lookup after it: the chosen number comes from the request, and a
        // bitset does not check its index.
        if (challenger_ != noPlayer || seat != speaker || !table_.seats.IsAlive(chosen) || !asking_[chosen])
            return false;
        challenger_ = chosen;
        hasChallenged_.set(chosen);
        table_.TellAll(ChallengeAcceptResponse{.playerId = chosen}, Kept::Step);
        return true;
    });
}

// Sets no takers for challenges, so a challenge cannot lead to another. challenger_ also stays
// set, which makes the takers of the speech before refuse.
Script Speeches::Challenge(int next) {
    const PlayerTurnDto turn = floor_.BeginSpeech(challenger_, next, lengths::challenge);
    table_.TellAll(PlayerChallengeAvailabilityResponse(), Kept::Step);
    table_.TellAll(DayPlayerSpeakingResponse{.PlayerTurnDto = turn}, Kept::Step);
    co_await floor_.AwaitTurn();
}

}  // namespace dezaz::standin::game
