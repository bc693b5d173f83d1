/*
 * Reads the local wallet for the currencies of a price list, and brings it level with the amounts
 * that the server reports.
 */
#include "match/panels/auction/SpecialChallengeWallet.h"

#include "data/services/wallet/Wallet.h"
#include "engine/base/Strings.h"

namespace dezaz::match {
namespace {

std::optional<int> AmountHeld(const std::string& currencyName) {
    const data::CurrencyReadAccess* held = data::Wallet().RetrieveCurrencyWithReadAccess(currencyName);
    return held ? std::optional(held->GetAmount()) : std::nullopt;
}

}  // namespace

std::vector<Currency> SpecialChallengeWallet::HoldingsFor(const std::vector<Currency>& prices) {
    std::vector<Currency> holdings;
    for (const Currency& price : prices) {
        // Lower case makes "Coin" and "coin" the same holding, so a currency priced twice is
        // listed once.
        const std::string name = ToLower(price.name);
        const std::optional<int> amount = AmountHeld(name);
        if (amount && std::ranges::count(holdings, name, &Currency::name) == 0) holdings.push_back({name, *amount});
    }
    return holdings;
}

void SpecialChallengeWallet::ApplyServerInventory(const std::vector<Currency>& serverInventory) {
    for (const auto& [name, amount] : serverInventory) {
        const std::optional<int> held = AmountHeld(name);
        if (!held || amount < 0) continue;
        // Only the difference is moved: with 120 held and 20 reported, 100 is withdrawn. Equal
        // amounts cause no movement, since both comparisons use the amount read beforehand.
        if (amount > *held) data::Wallet().Deposit(name, amount - *held);
        if (amount < *held) data::Wallet().Withdraw(name, *held - amount);
    }
}

}  // namespace dezaz::match
