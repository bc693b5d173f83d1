/*
 * Runs a whole match as one coroutine, Run, which awaits gathering, start, days, nights, a
 * possible chaos and the finish in turn. Between its waits, Take, Join and Cut change the seats
 * and the table, and the script sees the result when it goes on. What they do depends on state_: a
 * join while gathering can shorten the wait, while a later one replays the kept messages. A
 * cancelled gathering or an exception ends the script through Cancel, so Finish is reached only by
 * a match that was played out.
 */
#include "standin/game/rules/Match.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "match/link/contract/DayRequests.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/RoleResponses.h"
#include "match/link/contract/StartResponses.h"
#include "match/phases/RoleMappings.h"
#include "standin/game/rules/Chaos.h"
#include "standin/game/rules/Deck.h"

namespace dezaz::standin::game {
namespace {

bool IsOnline(const Seat& seat) {
    return seat.isOnline;
}

bool IsMissing(const Seat& seat) {
    return !seat.isOnline;
}

}  // namespace

// The script is the last member, so all it uses is built before it. It is started here, after the
// exit handler is in place, so that a player can leave from the first step on.
Match::Match(MatchSetup setup, Books& books, DateTime now) : table_(std::move(setup), books, now) {
    table_.Always<ExitGameRequestModel>([this](int seat, auto&) { return GiveUp(seat); });
    script_.Start();
}

// The checks run from left to right: a seat is looked up only once it is known to be taken, and
// one that is offline is refused before the table sees the request.
bool Match::Take(int seat, const Message& request) {
    const bool hasCounted = table_.seats.IsTaken(seat) && table_.seats[seat].isOnline && table_.Take(seat, request);
    // It may have ended the step.
    Advance(table_.Now());
    return hasCounted;
}

void Match::Join(int seat, std::string voiceChatId) {
    Seating& seats = table_.seats;
    seats[seat].isOnline = true;
    seats[seat].voiceChatId = std::move(voiceChatId);
    if (state_ == State::Gathering) {
        // Once nobody is missing, the gathering need not last its full 30 seconds: if the last
        // player joins after 10, it ends by 13.
        if (seats.Where(IsMissing).empty()) table_.EndPauseBy(table_.Now().AddSeconds(lengths::afterLastJoin));
        return;
    }
    table_.Replay(seat);
    table_.TellAll(RejoinNotificationResponse{
        .RejoinedPlayer = seat, .OnlinePlayers = seats.Where(IsOnline), .PlayersVoiceChats = VoiceChats()});
}

void Match::Cut(int seat) {
    // A second cut changes nothing, so offlineSince keeps the moment of the first one, from which
    // Nights::Absent counts.
    if (!std::exchange(table_.seats[seat].isOnline, false)) return;
    table_.seats[seat].offlineSince = table_.Now();
    if (state_ == State::Running) table_.Tell(Audience::AllBut(seat), LeftGameResponseModel{.InactivePlayerId = seat});
    // Without this the table would sit through the rest of a turn whose speaker is gone.
    if (floor_.Speaker() == seat) floor_.CutShort();
}

bool Match::GiveUp(int seat) {
    table_.seats[seat].hasGivenUp = true;
    Cut(seat);
    return true;
}

std::vector<PlayerVoiceChatDto> Match::VoiceChats() const {
    std::vector<PlayerVoiceChatDto> voices;
    for (const int seat : table_.seats.Humans()) {
        const std::string& id = table_.seats[seat].voiceChatId;
        if (!id.empty()) voices.push_back({table_.setup.matchId, seat, id});
    }
    return voices;
}

Script Match::Run() {
    try {
        co_await Gather();
        if (state_ == State::Cancelled) co_return;
        co_await Start();
        co_await speeches_.BlindDay();
        co_await nights_.FirstNight();
        // A day comes first, both as the loop's start and as its step, so the order is day 1,
        // night 1, kick, day 2. A night that decides the match is noticed in the next PlayDay,
        // which returns after its banner.
        for (co_await PlayDay(); !fates_.IsDecided(); co_await PlayDay()) {
            co_await nights_.Night();
            co_await gameMaster_.KickInTheMorning();
        }
        // The match can be decided without a winner. Chaos has to leave one, since Finish calls
        // Winner(), which dereferences the optional.
        if (!fates_.Winner()) co_await PlayChaos(table_, fates_);
        co_await Finish();
    } catch (const std::exception& failure) {
        Log::Exception(failure);
        Cancel("the rules have failed");
    }
}

Script Match::Gather() {
    const Seating& seats = table_.seats;
    const SeatList humans = seats.Humans();
    // Loading a scene does not follow the pace.
    co_await table_.PauseUntil(table_.Now().AddSeconds(humans.empty() ? 0 : lengths::gathering));
    // With humans in seats 0 and 3, the match is cancelled if both are missing, but starts if only
    // one is.
    if (!humans.empty() && seats.Where(IsMissing) == humans) co_return Cancel("no player has joined");
    if (seats.HasGameMaster() && !seats[gameMasterId].isOnline) Cancel("the game master has not joined");
}

void Match::Cancel(std::string reason) {
    state_ = State::Cancelled;
    table_.books.Cancel();
    table_.Send(Audience::All(), Message::Bare(CancelGameNotification{std::move(reason)}));
}

Script Match::Start() {
    const Seating& seats = table_.seats;
    // From here on Cut announces those who leave and Join replays what was kept, so this comes
    // before the first start message.
    state_ = State::Running;
    table_.books.Open();
    for (const int seat : seats.Taken()) TellStart(seat);
    co_await table_.Pause(lengths::start);

    // Cut says nothing while gathering, so those who are missing from the start are announced
    // here.
    for (const int seat : seats.Where(IsMissing)) table_.TellAll(LeftGameResponseModel{.InactivePlayerId = seat});
    // The game master gets no role of his own: with a side he would no longer hear the dezaz at night.
    for (const int seat : seats.Living())
        table_.Tell(seat, RoleDistributionResponse{.Role = seats[seat].role}, Kept::Match);
    fates_.TellGameMaster();
    co_await table_.Pause(lengths::roleCard);
}

void Match::TellStart(int seat) {
    const Seating& seats = table_.seats;
    const SeatList roster = seats.Taken();
    std::vector<Profile> profiles;
    for (const int id : roster) {
        profiles.push_back((id == gameMasterId ? *table_.setup.gameMaster : table_.setup.players[id]).profile);
        profiles.back().playerId = id;
    }
    std::vector<RoleType> roles = seats.RolesOf(seats.Living());
    // In seat order the list could tell everyone who holds which role.
    std::ranges::sort(roles);

    // Both kinds of start message have these fields, hence the generic lambda. It moves the
    // profiles away, so it may run only once for each call of TellStart.
    const auto tell = [&](auto start) {
        start.playerLogicalId = seat;
        start.allPlayerLogicalIds = roster;
        start.profiles = std::move(profiles);
        start.playersVoiceChats = VoiceChats();
        start.removedRoles = RolesLeftOut(roles);
        table_.Tell(seat, std::move(start), Kept::Match);
    };
    if (!seats.HasGameMaster()) return tell(StartGameSuccessResponseModel{.roles = roles});
    tell(GameMasterModeStartGameSuccessResponseModel{.gameMasterLogicalId = gameMasterId, .matchRoles = roles});
}

Script Match::PlayDay() {
    table_.TellAll(DayAnnouncementResponse{.Day = ++table_.day}, Kept::Match);
    co_await table_.Pause(lengths::banner);
    // The night or the morning kick may have decided the match. The day has then been announced,
    // but nobody votes or speaks.
    if (fates_.IsDecided()) co_return;

    gameMaster_.BeginDay();
    co_await votes_.Inquiry();
    co_await speeches_.Day();
    // Trial fills this in by reference; it stays noPlayer when nobody is voted out.
    int condemned = noPlayer;
    if (!fates_.IsDecided()) co_await votes_.Trial(condemned);
    gameMaster_.Revoke();
    if (condemned != noPlayer) co_await lastMoves_.Play(condemned);
}

Script Match::Finish() {
    const Seating& seats = table_.seats;
    FinishGameResponse finish{.side = Winner()};
    // The client reads the acts by position.
    for (int seat = 0; seat <= gameMasterId; ++seat) finish.roleActs.push_back({.PlayerId = seat});

    std::vector<SeatResult> results;
    for (const int id : seats.Taken()) {
        const Seat& seat = seats[id];
        const bool hasWon = id != gameMasterId && !seat.wasRemoved && RoleMappings::GetSide(seat.role) == finish.side;
        std::vector<std::string>& acts = finish.roleActs[id].Actions;
        // A removed player starts from an empty list and so loses the hits of his nights. A doctor
        // who healed once, won and lived gets night_hit, play, win, survive.
        if (!seat.wasRemoved) acts = seat.acts, acts.push_back("play");
        if (hasWon) acts.push_back("win");
        if (seat.life == Life::Alive) acts.push_back("survive");
        finish.rolePlayers.push_back({id, seat.role});
        results.push_back({id, seat.role, hasWon, seat.wasRemoved, acts, gameMaster_.ScoreFrom(id)});
    }

    state_ = State::Finished;
    table_.BeginStep();
    gameMaster_.EndRating();
    chat_.Open();
    // The books settle once for all seats. The loop then sends the same message to each with his
    // own rewards, which are default ones where the map has no entry.
    std::map<int, MatchRewards> rewards = table_.books.Settle(results);
    for (const int seat : seats.Taken()) {
        finish.playerRewards = rewards[seat];
        table_.Tell(seat, finish, Kept::Match);
    }
    // An absolute time, so the chat keeps its 330 seconds whatever the pace.
    co_await table_.PauseUntil(table_.Now().AddSeconds(lengths::finalChat));
    table_.TellAll(GameEnded());
}

}  // namespace dezaz::standin::game
