/*
 * Turns named operations into the responses that a game server would send during an auction, and
 * passes them to the registered presenters. OnCreated fills the registry first and then connects
 * the child buttons to it by name. The operations share the running price and the last owner: an
 * opening resets both, a bid changes both, and a win sets the owner alone. RunFullFlow plays a
 * whole auction by running the same operations by name.
 */
#include "devtools/feature_mocks/SpecialChallengeSimulator.h"

#include "devtools/ingame/DevTools.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "match/link/contract/ChallengeResponses.h"

namespace dezaz::devtools {

REFLECT(SpecialChallengeSimulator, Base(Component), playerAId, playerBId, playerCId, primaryCurrencyName,
        secondaryCurrencyName, initialPrice, bidIncrement, openWithBothCurrencies, speakingDurationSeconds,
        secondsBetweenSteps, sendAsRejoin)

template <class T>
void SpecialChallengeSimulator::Dispatch(T response) const {
    // The flag is read at each dispatch, so switching the mode in the middle of a flow affects the
    // responses that follow.
    const match::Envelope envelope = sendAsRejoin ? match::Envelope::CatchUp : match::Envelope::Live;
    match::PresenterRegistry::InvokePresenters(match::Message::Of(envelope, std::move(response)));
    // The response has been moved away by now, so the log uses only its type.
    Log::Info("[SpecialChallengeSimulator] Dispatched {}<{}>", sendAsRejoin ? "Rejoin" : "General", TypeOf<T>().Name());
}

void SpecialChallengeSimulator::OnCreated() {
    AddOperations();
    AddRefusals();
    // Inactive buttons are included, so one that is hidden at creation works once it is shown.
    for (Button* button : GetObject().GetComponentsInChildren<Button>(Inactive::Include)) {
        const std::string name = button->GetObject().Name();
        // A button whose object name isn't exactly an operation's name is left as it is.
        if (std::ranges::count(operations_.Methods(), name, &DevMethod::Name) == 0) continue;
        // The name is captured by value because the listener runs long after this loop has ended.
        button->SetListener(this, [this, name] { operations_.Run(name); });
    }
}

void SpecialChallengeSimulator::AddOperations() {
    operations_.Add("OpenAuction", {}, [this] { OpenAuction(); });
    // Each player gets three operations, for example BidByB, AuctionWonByB and SendSpeakingB. The
    // ids are copied into them here, so a later change of the id fields doesn't reach these
    // operations. Prices and currency names are read when an operation runs.
    for (const auto& [letter, playerId] : {std::pair('A', playerAId), {'B', playerBId}, {'C', playerCId}}) {
        operations_.Add(Format("BidBy{}", letter), {}, [this, playerId] { Bid(playerId); });
        operations_.Add(Format("AuctionWonBy{}", letter), {}, [this, playerId] { AuctionWonBy(playerId); });
        operations_.Add(Format("SendSpeaking{}", letter), {}, [this, playerId] { SendSpeaking(playerId); });
    }
    // LastOwner is asked when the operation runs, not when it is added, so it follows the latest
    // bid or win.
    operations_.Add("AuctionWonByLastOwner", {}, [this] { AuctionWonBy(LastOwner()); });
    operations_.Add("SendSpeakingLastOwner", {}, [this] { SendSpeaking(LastOwner()); });
    operations_.Add("EndAuction", {}, [this] { EndAuction(); });
    operations_.Add("SendUpdateInventory", {}, [this] {
        Dispatch(match::UpdateInventoryResponse{{}, {{primaryCurrencyName, 999}, {secondaryCurrencyName, 500}}});
    });
    operations_.Add("ToggleRejoinMode", {}, [this] { sendAsRejoin = !sendAsRejoin; });
    operations_.Add("RunFullFlow", {}, [this] { StartRoutine(RunFullFlow()); });
}

// Makes one operation for each reason. The reason is captured by value, since the table is gone
// when this method returns.
void SpecialChallengeSimulator::AddRefusals() {
    using Reason = match::CannotBuySpecialChallengeReason;
    const std::pair<const char*, Reason> refusals[] = {
        {"CannotBuyAuctionClosed", Reason::AuctionClosed},
        {"CannotBuyDead", Reason::IsDead},
        {"CannotBuyInactive", Reason::Inactive},
        {"CannotBuyIsMuted", Reason::IsMutedByPsychiatrist},
        {"CannotBuyAlreadyBought", Reason::AlreadyBought},
        {"CannotBuyInsufficientFunds", Reason::InsufficientBidCredit},
        {"CannotBuyFailed", Reason::Failed},
        {"CannotBuySomeoneElse", Reason::SomeBodyElseOnTheDeal},
        {"CannotBuyBidProcessing", Reason::YourBidProcessing},
    };
    for (const auto& [name, reason] : refusals) {
        operations_.Add(name, {}, [this, reason] { Dispatch(match::CannotBuySpecialChallengeResponse{{}, reason}); });
    }
}

// The price has to be reset before the dispatch, because PriceOptions reads it.
void SpecialChallengeSimulator::OpenAuction() {
    currentPrice_ = initialPrice;
    lastOwnerId_ = match::noPlayer;
    Dispatch(match::SpecialChallengeAuctionOpenedResponse{{}, PriceOptions()});
}

// The price is raised before it is sent. With the default settings the first bid after an opening
// announces 150 and the second 200. Without an opening the count starts from 0.
void SpecialChallengeSimulator::Bid(int playerId) {
    currentPrice_ += bidIncrement;
    lastOwnerId_ = playerId;
    Dispatch(match::SpecialChallengeBidAcceptedResponse{{}, playerId, PriceOptions()});
}

void SpecialChallengeSimulator::AuctionWonBy(int playerId) {
    lastOwnerId_ = playerId;
    Dispatch(match::SpecialChallengeAuctionWonResponse{{}, playerId});
}

void SpecialChallengeSimulator::SendSpeaking(int playerId) {
    Dispatch(match::SpecialChallengeSpeakingResponse{{}, Turn(playerId, match::noPlayer, speakingDurationSeconds)});
}

// The price and the last owner stay as they are until the next opening.
void SpecialChallengeSimulator::EndAuction() {
    Dispatch(match::SpecialChallengeAuctionEndedResponse{});
}

// With the default settings the three bids raise the price from 100 to 250. Player C bids last, so
// the win and the speaking turn go to C. The pause also follows the last step, before the auction
// ends. The names have to match those given in AddOperations.
Routine SpecialChallengeSimulator::RunFullFlow() {
    static constexpr const char* steps[] = {
        "OpenAuction", "BidByA", "BidByB", "BidByC", "AuctionWonByLastOwner", "SendSpeakingLastOwner"};
    for (const char* step : steps) {
        operations_.Run(step);
        co_await Seconds(secondsBetweenSteps);
    }
    EndAuction();
}

// The second currency costs a tenth of the first, rounded down but at least 1: a price of 150
// gives 15, and a price of 5 gives 1 instead of 0.
std::vector<match::Currency> SpecialChallengeSimulator::PriceOptions() const {
    std::vector<match::Currency> options{{primaryCurrencyName, currentPrice_}};
    if (openWithBothCurrencies) options.push_back({secondaryCurrencyName, std::max(1, currentPrice_ / 10)});
    return options;
}

}  // namespace dezaz::devtools
