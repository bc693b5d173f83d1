#include "data/services/presets/WalletResponseDeserializer.h"

#include "data/services/wallet/InventoryContainer.h"
#include "data/services/wallet/Wallet.h"
#include "data/store/RecordFields.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Json.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::data {
namespace {

// Gives the entries that it appended. A part that is no list has none.
std::vector<WalletItem> AppendArrayNode(std::vector<WalletItem>& all, const JsonNode& part) {
    if (!part.IsArray()) return {};
    const std::vector<WalletItem> items = *FromJson<std::vector<WalletItem>>(part);
    all.insert(all.end(), items.begin(), items.end());
    return items;
}

std::vector<std::string> ImageIdsOf(const std::vector<WalletItem>& items) {
    std::vector<std::string> ids;
    for (const WalletItem& item : items) ids.push_back(item.currency.image.id);
    return ids;
}

std::vector<WalletItem> EntriesOfType(std::vector<WalletItem> items, CurrenciesType type) {
    std::erase_if(items, [type](const WalletItem& item) { return item.currency.type != type; });
    return items;
}

std::vector<CurrencyImplementation> CurrenciesAmong(const std::vector<WalletItem>& items) {
    std::vector<CurrencyImplementation> currencies;
    for (const auto& [currency, amount, expiresAt] : items) {
        if (currency.type != CurrenciesType::Countable && currency.type != CurrenciesType::Token) continue;
        currencies.emplace_back(currency.id, currency.name, amount);
    }
    return currencies;
}

std::vector<LoanAvatarInventory> LoansAmong(const std::vector<WalletItem>& avatars) {
    std::vector<LoanAvatarInventory> loans;
    for (const auto& [currency, amount, expiresAt] : avatars) {
        if (expiresAt) loans.push_back({currency.image.id, DateTime::Parse(*expiresAt).value_or(DateTime())});
    }
    return loans;
}

}  // namespace

WalletResponseDeserializer::WalletResponseDeserializer(const JsonNode& data) {
    const JsonNode& asset = data["asset"];
    AppendArrayNode(walletDto, data);
    ReadCounts(AppendArrayNode(walletDto, data["wallet"]));
    AvatarIDs = ImageIdsOf(AppendArrayNode(walletDto, asset["avatar"]));
    StickerIDs = ImageIdsOf(AppendArrayNode(walletDto, asset["sticker"]));
    for (const char* part : {"frame", "nameplate", "token"}) AppendArrayNode(walletDto, asset[part]);
    CacheData();
}

void WalletResponseDeserializer::ReadCounts(const std::vector<WalletItem>& wallet) {
    for (const WalletItem& item : wallet) {
        const std::string name = ToLower(item.currency.name);
        if (name == "coin") coinCount = item.amount;
        if (name == "gem") gemCount = item.amount;
        if (name == "star") starCount = item.amount;
    }
}

void WalletResponseDeserializer::CacheData() const {
    using foundation::ServiceLocator;
    ServiceLocator::Find<WalletInitializerService>().InitializeCurrencies(CurrenciesAmong(walletDto));

    const std::vector<WalletItem> avatars = EntriesOfType(walletDto, CurrenciesType::Avatar);
    Field<AvatarInventory>().SetValue(ImageIdsOf(avatars));
    Field<StickerInventory>().SetValue(ImageIdsOf(EntriesOfType(walletDto, CurrenciesType::Sticker)));
    Field<AvatarWithExpirationInventory>().SetValue(LoansAmong(avatars));
    ServiceLocator::Find<InventoryContainer>().AppendDefaultAvatarsToInventory();
}

}  // namespace dezaz::data
