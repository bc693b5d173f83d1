#pragma once

#include "data/services/presets/WalletDto.h"
#include "data/services/wallet/Currencies.h"
#include "engine/json/JsonNode.h"

namespace dezaz::data {

// The entries of a bare list, or of an object with "wallet" and "asset". Fails for anything else and for an entry
// that cannot be read, so that no bad reply empties the wallet.
std::vector<WalletItem> ReadWalletEntries(const JsonNode& reply);

// Adds the avatars and stickers among them to the stored lists, which only grow, and brings the lent avatars up to
// date. A loan that the entries lack stays stored until its end has been announced.
void StoreOwnedCosmetics(const std::vector<WalletItem>& entries);

// The picture ids of those of that type.
std::vector<std::string> ImageIdsOf(const std::vector<WalletItem>& entries, CurrenciesType type);

namespace CurrencyAdapter {
// Whatever their type.
std::vector<CurrencyImplementation> Convert(const std::vector<WalletItem>& entries);
CurrencyImplementation Convert(const Currency& currency, int amount);
}  // namespace CurrencyAdapter

}  // namespace dezaz::data
