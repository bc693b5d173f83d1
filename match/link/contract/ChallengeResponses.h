/*
 * Declares what the server tells a client about challenges: demands and acceptances, the auction
 * of a special challenge from its opening to its end, and the speaking turn itself. The auction's
 * prices and the player's inventory are both lists of Currency.
 */
#pragma once

#include "match/link/contract/Response.h"

namespace dezaz::match {

// The values are written out because they stand for the server's numbers; keep them when adding a
// reason.
enum class CannotBuySpecialChallengeReason {
    AuctionClosed = 0,
    IsDead = 1,
    Inactive = 2,
    IsMutedByPsychiatrist = 3,
    AlreadyBought = 4,
    InsufficientBidCredit = 5,
    Failed = 6,
    SomeBodyElseOnTheDeal = 7,
    YourBidProcessing = 8,
};

struct ChallengeDemandResponse : Response {
    int playerId = 0;
};

struct ChallengeAcceptResponse : Response {
    int playerId = 0;
};

struct PlayerChallengeAvailabilityResponse : Response {
    bool IsChallengeAvailable = false;
};

struct SpecialChallengeAuctionOpenedResponse : Response {
    std::vector<Currency> initialPriceOptions;
};

struct SpecialChallengeBidAcceptedResponse : Response {
    int newOwnerPlayerId = 0;
    std::vector<Currency> nextChallengePriceOptions;
};

struct SpecialChallengeAuctionWonResponse : Response {
    int winnerPlayerId = 0;
};

struct SpecialChallengeAuctionEndedResponse : Response {};

struct CannotBuySpecialChallengeResponse : Response {
    // AuctionClosed is zero and also the default, so it doesn't prove that a reason was given.
    CannotBuySpecialChallengeReason reason = CannotBuySpecialChallengeReason::AuctionClosed;
};

struct UpdateInventoryResponse : Response {
    std::vector<Currency> newInventory;
};

struct SpecialChallengeSpeakingResponse : Response {
    // The type is qualified because the member takes its name, which would otherwise change
    // meaning inside the struct.
    match::PlayerTurnDto PlayerTurnDto;
};

}  // namespace dezaz::match
