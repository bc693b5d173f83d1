#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "foundation/locator/Service.h"

namespace dezaz::data {

class CurrencyReadAccess {
public:
    virtual ~CurrencyReadAccess() = default;
    virtual const std::string& GetName() const = 0;
    virtual int GetAmount() const = 0;
};

class CurrencyImplementation final : public CurrencyReadAccess {
public:
    CurrencyImplementation(int id, std::string name, int amount) : id_(id), name_(std::move(name)), amount_(amount) {}

    int GetID() const { return id_; }
    const std::string& GetName() const override { return name_; }
    int GetAmount() const override { return amount_; }

private:
    int id_;
    std::string name_;
    int amount_;
};

class WalletInitializerService : public foundation::Service {
public:
    // Replaces all the currencies of the wallet.
    virtual void InitializeCurrencies(std::vector<CurrencyImplementation> currencies) = 0;
};

class WalletCurrencyRetrieverService : public foundation::Service {
public:
    // The name counts in any letter case. Null when the wallet lacks it; good until the wallet next changes.
    virtual const CurrencyReadAccess* RetrieveCurrencyWithReadAccess(std::string_view currencyName) const = 0;
};

// The player's currencies, as the backend last reported them.
class InventoryWalletContainer final : public Object,
                                       public WalletInitializerService,
                                       public WalletCurrencyRetrieverService {
public:
    void InitializeCurrencies(std::vector<CurrencyImplementation> currencies) override;
    const CurrencyReadAccess* RetrieveCurrencyWithReadAccess(std::string_view currencyName) const override;

private:
    std::vector<CurrencyImplementation> currencies_;
};

}  // namespace dezaz::data
