/*
 * Sells one extra speech by open bidding, each bid 10 coins above the last. Open resets the state
 * and announces the first price, bids then arrive through the handler set in the constructor, and
 * Close either gives the owner the floor or pays the coins back. The coins are taken at the bid
 * itself, so owner_ and paid_ always tell who is to be repaid and how much.
 */
#include "standin/game/rules/Auction.h"

#include "match/link/contract/DayRequests.h"

namespace dezaz::standin::game {
namespace {

constexpr int bidStep = 10;

std::vector<match::Currency> InCoins(int amount) {
    return {{"coin", amount}};
}

}  // namespace

Auction::Auction(Table& table, const Fates& fates, Floor& floor) : table_(table), fates_(fates), floor_(floor) {
    table_.Always<BidOnSpecialChallengeRequest>([this](int seat, auto&) { return seat != gameMasterId && Bid(seat); });
}

void Auction::Open() {
    isOpen_ = true;
    owner_ = noPlayer;
    paid_ = 0;
    table_.TellAll(SpecialChallengeAuctionOpenedResponse{.initialPriceOptions = InCoins(bidStep)}, Kept::Day);
}

// The first test that fails gives the reason. The coins are compared with the next price, not the
// last one paid.
std::optional<CannotBuySpecialChallengeReason> Auction::RefusalFor(int seat) const {
    using enum CannotBuySpecialChallengeReason;
    if (!isOpen_) return AuctionClosed;
    if (!table_.seats.IsAlive(seat)) return IsDead;
    if (seat == fates_.silenced) return IsMutedByPsychiatrist;
    if (seat == owner_) return AlreadyBought;
    if (table_.books.Coins(seat) < paid_ + bidStep) return InsufficientBidCredit;
    return std::nullopt;
}

bool Auction::Bid(int seat) {
    if (const auto refusal = RefusalFor(seat)) {
        table_.Tell(seat, CannotBuySpecialChallengeResponse{.reason = *refusal});
        return false;
    }
    // The former owner is repaid before paid_ changes. If A holds at 10 and B bids, A gets 10 back
    // and B pays 20.
    if (owner_ != noPlayer) Charge(owner_, -paid_);
    owner_ = seat;
    paid_ += bidStep;
    Charge(seat, paid_);
    table_.TellAll(SpecialChallengeBidAcceptedResponse{.newOwnerPlayerId = seat,
                                                       .nextChallengePriceOptions = InCoins(paid_ + bidStep)},
                   Kept::Day);
    return true;
}

// A negative amount pays coins back.
void Auction::Charge(int seat, int coins) {
    table_.books.Charge(seat, coins);
    table_.Tell(seat, UpdateInventoryResponse{.newInventory = InCoins(table_.books.Coins(seat))});
}

Script Auction::Close() {
    // Closing comes first, so a bid during the pause below is refused.
    isOpen_ = false;
    const bool willSpeak = table_.seats.IsAlive(owner_) && table_.seats[owner_].isOnline && !fates_.IsDecided();
    if (willSpeak) {
        table_.TellAll(SpecialChallengeAuctionWonResponse{.winnerPlayerId = owner_}, Kept::Day);
        co_await table_.Pause(lengths::transition);
    } else if (owner_ != noPlayer) {
        Charge(owner_, -paid_);
    }
    // It mutes everybody, so it must come before the speech.
    table_.TellAll(SpecialChallengeAuctionEndedResponse(), Kept::Day);
    if (!willSpeak) co_return;

    const PlayerTurnDto turn = floor_.BeginSpeech(owner_, noPlayer, lengths::extraSpeech);
    table_.TellAll(SpecialChallengeSpeakingResponse{.PlayerTurnDto = turn}, Kept::Step);
    co_await floor_.AwaitTurn();
}

}  // namespace dezaz::standin::game
