#pragma once

#include "match/link/contract/Response.h"

// The local wallet as the auction sees it. The case of a currency's name does not count.
namespace dezaz::match::SpecialChallengeWallet {

// What the player has of each currency that the prices name, in their order. Those that he lacks are left out.
std::vector<Currency> HoldingsFor(const std::vector<Currency>& prices);
// By deposits and withdrawals, so that whoever watches the wallet hears of it. Unknown currencies are skipped.
void ApplyServerInventory(const std::vector<Currency>& serverInventory);

}  // namespace dezaz::match::SpecialChallengeWallet
