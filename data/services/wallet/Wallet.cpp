#include "data/services/wallet/Wallet.h"

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::data {

PLAIN_INSTALLER(Wallet_ServiceInstaller, InventoryWalletContainer)

void InventoryWalletContainer::InitializeCurrencies(std::vector<CurrencyImplementation> currencies) {
    currencies_ = std::move(currencies);
}

const CurrencyReadAccess* InventoryWalletContainer::RetrieveCurrencyWithReadAccess(
    std::string_view currencyName) const {
    return FindIf(currencies_,
                  [&](const auto& currency) { return EqualsIgnoringCase(currency.GetName(), currencyName); });
}

}  // namespace dezaz::data
