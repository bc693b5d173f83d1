/*
 * Gives payment tests the player's holdings on the backend to read and change, and a way to
 * compare them with the client's wallet. Each access to the backend goes through its lock.
 */
#pragma once

#include "app/testing/ClientTest.h"
#include "data/services/wallet/Wallet.h"
#include "data/store/DataFields.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Strings.h"
#include "foundation/startup/standin/Configuration.h"

namespace dezaz::shop {

class PaymentTest : public ClientTest {
protected:
    static int OwnId() { return data::OwnPlayerId(); }
    // As the backend knows it.
    int Held(std::string_view currency) { return backend.Lock()->holdings.Amount(OwnId(), currency); }
    void Grant(const std::string& currency, int amount) {
        backend.Lock()->holdings.Grant(OwnId(), {{currency, amount}});
    }
    bool WalletCatchesUp(std::string_view currency) {
        // Runs the client first, so that it can send its requests, then waits for the replies
        // before comparing.
        RunFor(3);
        AwaitReplies();
        return data::Wallet().AmountOf(currency) == Held(currency);
    }

    void SetFallbackFlag(std::string_view flag) {
        // Switches on one flag, such as "is_active_on_error", for the Bazaar market only.
        standin::SetConfigurationEntry(*backend.Lock(), "fallback_market_override",
                                       {{"markets", {{"Bazaar", {{std::string(flag), true}}}}}});
    }
};

}  // namespace dezaz::shop
