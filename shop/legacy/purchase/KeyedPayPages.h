#pragma once

#include "shop/payment/library/WebConnector.h"

// Their return links carry a key, which is stored, so that a return counts after a restart too and only once.
namespace dezaz::shop::legacy {

class ZarinPalPayPage final : public payment::PayPage {
public:
    Task<Result<std::string>> AddressFor(payment::PurchaseModel model, std::string) override;
};

class FallbackMarketPayPage final : public payment::PayPage {
public:
    Task<Result<std::string>> AddressFor(payment::PurchaseModel model, std::string) override;
};

}  // namespace dezaz::shop::legacy
