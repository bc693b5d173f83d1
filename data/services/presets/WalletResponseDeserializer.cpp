/*
 * Reads wallet entries from a reply, then stores them by kind: countable items and tokens become
 * currencies, and the full list goes to the owned cosmetics. A reply without a wallet leaves the
 * store untouched.
 */
#include "data/services/presets/WalletResponseDeserializer.h"

#include "data/services/wallet/Wallet.h"
#include "data/services/wallet/WalletEntries.h"
#include "engine/base/Strings.h"

namespace dezaz::data {

WalletResponseDeserializer::WalletResponseDeserializer(const JsonNode& data) {
    // A profile need not carry one.
    if (!data.IsArray() && !data["wallet"].IsArray()) return;
    walletDto = ReadWalletEntries(data);
    if (data.IsObject()) {
        // The counts come from "wallet" alone, not from the assets that walletDto also holds.
        ReadCounts(ReadWalletEntries(data["wallet"]));
        AvatarIDs = ImageIdsOf(walletDto, CurrenciesType::Avatar);
        StickerIDs = ImageIdsOf(walletDto, CurrenciesType::Sticker);
    }
    CacheData();
}

// Names match in any case, so "GEM" sets gemCount. A repeated name overwrites the earlier amount
// instead of adding to it.
void WalletResponseDeserializer::ReadCounts(const std::vector<WalletItem>& wallet) {
    for (const WalletItem& item : wallet) {
        const std::string name = ToLower(item.currency.name);
        if (name == "coin") coinCount = item.amount;
        if (name == "gem") gemCount = item.amount;
        if (name == "star") starCount = item.amount;
    }
}

void WalletResponseDeserializer::CacheData() const {
    std::vector<WalletItem> counted = walletDto;
    std::erase_if(counted, [](const WalletItem& item) {
        return item.currency.type != CurrenciesType::Countable && item.currency.type != CurrenciesType::Token;
    });
    Wallet().InitializeCurrencies(CurrencyAdapter::Convert(counted));
    StoreOwnedCosmetics(walletDto);
}

}  // namespace dezaz::data
