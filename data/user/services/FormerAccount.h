#pragma once

namespace dezaz::data {

// For the moment before another account's credentials are stored. What the server configured stays.
void ForgetFormerAccount();
// Empties the wallet and raises AccountChanged.
void AnnounceAccountChange();

}  // namespace dezaz::data
