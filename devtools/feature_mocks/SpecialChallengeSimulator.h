/*
 * Declares a component that is driven by a registry of named operations. Its reflected fields set
 * the players, the currencies, the prices and the timing, while the members with a trailing
 * underscore hold the registry and the auction's running state.
 */
#pragma once

#include "devtools/options/DevOptionRegistry.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "match/link/contract/Response.h"

namespace dezaz::devtools {

// Plays the game server's part in an auction. A button below it runs the operation that has the button's name.
class SpecialChallengeSimulator final : public Component {
    REFLECTED(SpecialChallengeSimulator)

private:
    void OnCreated() override;
    void AddOperations();
    void AddRefusals();

    void OpenAuction();
    void Bid(int playerId);
    void AuctionWonBy(int playerId);
    void SendSpeaking(int playerId);
    void EndAuction();
    Routine RunFullFlow();

    // Falls back to player A while nobody has bid or won, so the operations for the last owner
    // have a player to name.
    int LastOwner() const { return lastOwnerId_ == match::noPlayer ? playerAId : lastOwnerId_; }
    std::vector<match::Currency> PriceOptions() const;
    // The body is in the .cpp file, so only code there can call it with a new response type.
    template <class T>
    void Dispatch(T response) const;

    int playerAId = 1;
    int playerBId = 2;
    int playerCId = 3;
    std::string primaryCurrencyName = "coin";
    std::string secondaryCurrencyName = "gem";
    int initialPrice = 100;
    int bidIncrement = 50;
    bool openWithBothCurrencies = true;
    int speakingDurationSeconds = 30;
    float secondsBetweenSteps = 2.5f;
    bool sendAsRejoin = false;

    DevOptionRegistry operations_;
    int currentPrice_ = 0;
    int lastOwnerId_ = match::noPlayer;
};

}  // namespace dezaz::devtools
