/*
 * Hands the wallet's initializer service a fixed set of currencies, using the one argument as the
 * amount of both coins and gems.
 */
#include "devtools/feature_mocks/MockedWalletFeature.h"

#include "data/services/wallet/Wallet.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::devtools {

void MockedWalletFeature::Initialize(int coinsAndGems) {
    foundation::ServiceLocator::Find<data::WalletInitializerService>().InitializeCurrencies(
        {{1, "coin", coinsAndGems}, {2, "Gem", coinsAndGems}, {3, "bomb_coupon", 2}, {4, "speak10", 1}});
}

}  // namespace dezaz::devtools
