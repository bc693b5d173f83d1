/*
 * Keeps the currencies in slots under their lower-case names, with a second list that points at
 * those now held. A slot outlives its currency: a new set of currencies empties the slots and
 * fills them again in place, so pointers handed out earlier stay valid. Lookups treat an emptied
 * slot as absent.
 */
#include "data/services/wallet/Wallet.h"

#include <algorithm>
#include <climits>

#include "data/services/wallet/WalletExceptionHandlerPresenter.h"
#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::data {

void CurrencyImplementation::ChangeAmount(long long change) {
    // The sum is made in long long and then clamped, so 2147483647 plus 5 stays 2147483647 instead
    // of overflowing.
    amount_ = static_cast<int>(std::clamp<long long>(amount_ + change, INT_MIN, INT_MAX));
}

InventoryWalletContainer& Wallet() {
    return foundation::ServiceLocator::Find<InventoryWalletContainer>();
}

void InventoryWalletContainer::InitializeCurrencies(std::vector<CurrencyImplementation> currencies) {
    currencies_.clear();
    // Assigned in place rather than erased, since readers hold the addresses. Id and name stay,
    // the amount becomes 0, and isHeld falls back to false.
    for (auto& [name, slot] : slots_) slot = {{slot.currency.GetID(), slot.currency.GetName(), 0}};
    for (CurrencyImplementation& currency : currencies) {
        if (!currency.GetName().empty()) AddUnlessHeld(std::move(currency));
    }
}

const CurrencyReadAccess* InventoryWalletContainer::RetrieveCurrencyWithReadAccess(
    std::string_view currencyName) const {
    const auto found = slots_.find(ToLower(currencyName));
    return found != slots_.end() && found->second.isHeld ? &found->second.currency : nullptr;
}

bool InventoryWalletContainer::DoIHaveEnoughCurrency(std::string_view currencyName, int amount) const {
    const CurrencyReadAccess* currency = RetrieveCurrencyWithReadAccess(currencyName);
    return currency && currency->GetAmount() >= amount;
}

void InventoryWalletContainer::Deposit(std::string_view currencyName, int amount) {
    // The currency with id 0 and amount 0 is used only if none of that name is held; otherwise the
    // held one grows.
    if (!currencyName.empty()) AddUnlessHeld({0, std::string(currencyName), 0}).IncreaseAmount(amount);
}

bool InventoryWalletContainer::Withdraw(std::string_view currencyName, int amount) {
    if (!DoIHaveEnoughCurrency(currencyName, amount)) {
        WalletExceptionHandlerPresenter::HandleNotEnoughCurrencyException(currencyName);
        return false;
    }
    // The check above has found the slot, so at() cannot throw.
    slots_.at(ToLower(currencyName)).currency.DecreaseAmount(amount);
    return true;
}

int InventoryWalletContainer::AmountOf(std::string_view currencyName) const {
    const CurrencyReadAccess* currency = RetrieveCurrencyWithReadAccess(currencyName);
    return currency ? currency->GetAmount() : 0;
}

CurrencyWriteAccess& InventoryWalletContainer::AddUnlessHeld(CurrencyImplementation currency) {
    // A name met for the first time gets an empty slot here, which is not held and so is filled
    // below.
    Slot& slot = slots_[ToLower(currency.GetName())];
    if (!slot.isHeld) {
        slot = {std::move(currency), true};
        // Map nodes do not move when others are inserted, so this address stays good.
        currencies_.push_back(&slot.currency);
    }
    return slot.currency;
}

}  // namespace dezaz::data
