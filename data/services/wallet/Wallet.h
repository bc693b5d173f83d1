#pragma once

#include <map>
#include <string_view>
#include <vector>

#include "data/services/wallet/Currencies.h"
#include "foundation/locator/Service.h"

// The player's currencies as the backend last reported them, and what he has paid and got since. Names count in any
// letter case. Nothing here tells the views: whoever changes the wallet raises WalletDataWasUpdated.
namespace dezaz::data {

class WalletInitializerService : public foundation::Service {
public:
    // Replaces all the currencies of the wallet. Of two with one name the first counts.
    virtual void InitializeCurrencies(std::vector<CurrencyImplementation> currencies) = 0;
};

// What these hand out lives as long as the wallet and follows it; a currency that has left the wallet reads 0.
class WalletCurrencyRetrieverService : public foundation::Service {
public:
    // Null when the wallet lacks it.
    virtual const CurrencyReadAccess* RetrieveCurrencyWithReadAccess(std::string_view currencyName) const = 0;
    virtual std::vector<const CurrencyReadAccess*> RetrieveAllCurrencies() const = 0;
};

class WalletCurrencyAmountCheckerService : public foundation::Service {
public:
    // False for a currency that the wallet lacks, even for an amount of 0.
    virtual bool DoIHaveEnoughCurrency(std::string_view currencyName, int amount) const = 0;
};

class WalletDepositorService : public foundation::Service {
public:
    // A currency that the wallet lacks is added.
    virtual void Deposit(std::string_view currencyName, int amount) = 0;
};

class WalletWithdrawerService : public foundation::Service {
public:
    // With too little it takes nothing, shows the shortage popup and gives false.
    virtual bool Withdraw(std::string_view currencyName, int amount) = 0;
};

class InventoryWalletContainer final : public Object,
                                       public WalletInitializerService,
                                       public WalletCurrencyRetrieverService,
                                       public WalletCurrencyAmountCheckerService,
                                       public WalletDepositorService,
                                       public WalletWithdrawerService {
public:
    void InitializeCurrencies(std::vector<CurrencyImplementation> currencies) override;
    const CurrencyReadAccess* RetrieveCurrencyWithReadAccess(std::string_view currencyName) const override;
    std::vector<const CurrencyReadAccess*> RetrieveAllCurrencies() const override { return currencies_; }
    bool DoIHaveEnoughCurrency(std::string_view currencyName, int amount) const override;
    void Deposit(std::string_view currencyName, int amount) override;
    bool Withdraw(std::string_view currencyName, int amount) override;

    // 0 for a currency that the wallet lacks.
    int AmountOf(std::string_view currencyName) const;

private:
    struct Slot {
        CurrencyImplementation currency{0, "", 0};
        bool isHeld = false;
    };

    CurrencyWriteAccess& AddUnlessHeld(CurrencyImplementation currency);

    // By the name in lower case. None is ever removed, since readers point at them.
    std::map<std::string, Slot> slots_;
    std::vector<const CurrencyReadAccess*> currencies_;
};

// The one in the service locator.
InventoryWalletContainer& Wallet();

}  // namespace dezaz::data
