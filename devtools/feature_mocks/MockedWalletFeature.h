#pragma once

namespace dezaz::devtools::MockedWalletFeature {

// Fills the wallet with that many coins and gems, and a few coupons.
void Initialize(int coinsAndGems);

}  // namespace dezaz::devtools::MockedWalletFeature
