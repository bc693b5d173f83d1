#pragma once

#include "shop/payment/library/WebConnector.h"

// The game's own pay pages. The backend grants the goods by itself, so they need no consuming.
namespace dezaz::shop::payment {

// Fails when nobody is signed in.
int PayingPlayerId();

// Its link names the package, the player, and the receiver of a gift.
class PackagePayPage final : public PayPage {
public:
    Task<Result<std::string>> AddressFor(PurchaseModel model, std::string token) override;
};

// The backend makes its link.
class SandBoxPayPage final : public PayPage {
public:
    Task<Result<std::string>> AddressFor(PurchaseModel model, std::string token) override;
};

}  // namespace dezaz::shop::payment
