/*
 * Ties one match to the accounts in its seats and to their network links. The constructor seats
 * people and computer players and then makes the match, whose deliveries come back through Send.
 * Later calls find the Person by his account or his link and pass his seat on to the match. His
 * peer tells whether he is connected now: Join sets it, Cut and giving up clear it, while his
 * token stays the same.
 */
#include "standin/game/HostedGame.h"

#include <algorithm>

#include "engine/crypto/SecureRandom.h"
#include "match/link/Protocol.h"
#include "standin/backend/Backend.h"
#include "standin/backend/SamplePlayers.h"
#include "standin/books/MatchBooks.h"
#include "standin/books/MatchTypes.h"

namespace dezaz::standin::game {

HostedGame::HostedGame(Backend& backend, MatchOrder order, const GameSettings& settings, DateTime now)
    : backend_(backend), order_(std::move(order)), startTime_(now) {
    // SeatEverybody and Describe use the result of FindMatchType untested, so an unknown type must
    // stop here.
    Expect(ParseGuid(order_.matchId) && FindMatchType(order_.typeId), "The order of a match lacks its id or its type");
    // SeatEverybody runs before the match is made, so people_ is complete when the first delivery
    // reaches Send.
    match_.emplace(SeatEverybody(*backend.Lock(), settings), books_, now,
                   [this](const Delivery& delivery) { Send(delivery); });
}

MatchSetup HostedGame::SeatEverybody(World& world, const GameSettings& settings) {
    MatchSetup setup{.matchId = Id(),
                     .seed = settings.seed.value_or(std::hash<std::string>()(NewUuid())),
                     .forcedCards = settings.cards,
                     .pace = settings.pace,
                     .obeysCheats = world.isDev};
    Dice dice(~setup.seed);
    // With seats=9, two people get seven computer players, while an order of eleven stays at
    // eleven.
    std::vector<int> ids = order_.playerIds;
    // Points into the order's own list, since ids grows and is shuffled below.
    const auto firstPerson = std::ranges::find_if_not(order_.playerIds, IsSamplePlayer);
    // The players so far and the game master count as taken, so no account sits twice.
    const auto freeComputer = [&] {
        std::vector<int> taken = ids;
        taken.push_back(order_.gameMasterId);
        return FreeComputerPlayer(taken, dice.Next());
    };
    while (std::ssize(ids) < settings.seats) ids.push_back(freeComputer());
    if (order_.gameMasterId == 0 && FindMatchType(order_.typeId)->hasGameMaster) order_.gameMasterId = freeComputer();
    dice.Shuffle(ids);

    const auto place = [&](int seat, int id) {
        accounts_[seat] = id;
        if (!IsSamplePlayer(id)) people_.push_back({.playerId = id, .seat = seat, .token = NewUuid()});
        const bool isForced = firstPerson != order_.playerIds.end() && *firstPerson == id;
        return Participant{ProfileOf(world, id), !IsSamplePlayer(id), isForced ? settings.role : RoleType::None};
    };
    for (int seat = 0; seat < std::ssize(ids); ++seat) setup.players.push_back(place(seat, ids[seat]));
    if (order_.gameMasterId != 0) setup.gameMaster = place(gameMasterId, order_.gameMasterId);
    return setup;
}

MatchData HostedGame::Describe() const {
    const MatchSetup& setup = Rules().GetTable().setup;
    return {
        .matchType = std::string(FindMatchType(order_.typeId)->name),
        .matchPlayersCount = static_cast<int>(setup.players.size()),
        .godGuid = setup.gameMaster ? setup.gameMaster->profile.serverUuid : zeroGuid,
        .matchGuid = Id(),
        .matchState = Rules().GetState() == Match::State::Gathering ? MatchState::WaitingForStart : MatchState::Started,
        .startTime = startTime_,
        .matchSource = order_.roomId.empty() ? MatchSource::MatchMaker : MatchSource::ZezuvEvi,
        .roomId = order_.roomId};
}

// Looks at the seat and not at the link, so one who was cut still counts. The comparison relies on
// the order in which the states are declared.
bool HostedGame::MayPlay(const Person& person) const {
    return Rules().GetState() <= Match::State::Running && !match_->Seats()[person.seat].hasGivenUp;
}

std::vector<int> HostedGame::Playing() const {
    std::vector<int> ids;
    for (const Person& person : people_) {
        if (MayPlay(person)) ids.push_back(person.playerId);
    }
    return ids;
}

std::optional<ClientMatchToken> HostedGame::InvitationFor(int playerId) const {
    const auto person = std::ranges::find(people_, playerId, &Person::playerId);
    if (person == people_.end() || person->peer || Rules().GetState() != Match::State::Gathering) return std::nullopt;
    return ClientMatchToken{Id(), person->token};
}

// The same token works again after a cut, even in a running match, and the new link replaces the
// old one.
bool HostedGame::Join(int playerId, const Peer& peer, const JoinToRoomRequest& request) {
    const auto person = std::ranges::find(people_, playerId, &Person::playerId);
    if (person == people_.end() || person->token != request.jointClient) return false;
    if (match_->Seats()[person->seat].hasGivenUp || Rules().GetState() == Match::State::Cancelled) return false;
    // Set first, because Send skips a person without a link and would drop what the match sends
    // him as he joins.
    person->peer = peer;
    match_->Join(person->seat, ParseGuid(request.VoiceChatId).value_or(""));
    return true;
}

bool HostedGame::Take(const Peer& peer, const Message& request) {
    const auto person = std::ranges::find(people_, peer, &Person::peer);
    const GeneralGameRequestModel* ids = request.sender ? request.sender.get() : request.As<GeneralGameRequestModel>();
    const auto* wrapped = request.As<match::Request>();
    if (person == people_.end() || !ids || ids->matchGuid != Id() || ids->requesterGuid != person->token) return false;
    if (wrapped && wrapped->requesterId != person->seat) return false;

    match_->Take(person->seat, request);
    // Asked after the match has acted, as this request may be the one by which he gives up.
    // Without the link, Take refuses whatever else comes over it.
    if (match_->Seats()[person->seat].hasGivenUp) {
        person->peer = nullptr;
        MatchBooks(*backend_.Lock()).Release(Id(), person->playerId, MatchBooks::Exit::Left);
    }
    return true;
}

void HostedGame::Cut(const Peer& peer) {
    const auto person = std::ranges::find(people_, peer, &Person::peer);
    if (person == people_.end()) return;
    person->peer = nullptr;
    match_->Cut(person->seat);
}

void HostedGame::Advance(DateTime now) {
    // Once all the people have given up, nobody is left to wait for, and the rest is played at
    // once.
    const bool isAbandoned = Rules().GetState() == Match::State::Running && Playing().empty();
    isAbandoned ? match_->PlayToTheEnd() : match_->Advance(now);
}

bool HostedGame::IsOver() const {
    const bool isWatched = std::ranges::any_of(people_, [](const Person& person) { return person.peer != nullptr; });
    // A finished match with a deadline ahead stays for as long as somebody is linked to it.
    return !match_->NextDeadline() || (Rules().GetState() == Match::State::Finished && !isWatched);
}

void HostedGame::Send(const Delivery& delivery) const {
    std::string packet;
    for (const Person& person : people_) {
        if (!person.peer || !delivery.to[person.seat]) continue;
        // Packed for the first receiver and reused for the others; a delivery that reaches no link
        // is never packed.
        if (packet.empty()) packet = Protocol::PackMessage(delivery.message);
        person.peer->Send(packet);
    }
}

}  // namespace dezaz::standin::game
