#pragma once

#include "server/request/GeneralPurposeMainServerRequest.h"
#include "shop/payment/ShopPackageModel.h"

namespace dezaz::shop::payment {

// The player's totals after the purchase. The reply to a gift's verification has none of this.
struct VerifyPurchaseResponseData : server::IData {
    explicit VerifyPurchaseResponseData(const JsonNode& node);

    int coinCount = 0;
    int gemCount = 0;
    bool isPackageFirstPurchase = false;
    bool isCoinFirstPurchase = false;
    bool isGemFirstPurchase = false;
};

struct PurchaseProof {
    std::string sku;
    std::string purchaseToken;
    std::string gamePackageName;
    // Only one provider has one.
    std::string orderID;
};

// Has the backend check a store's purchase and grant its goods.
struct PurchaseVerifierRequest final : server::GeneralPurposeMainServerRequest<VerifyPurchaseResponseData> {
    PurchaseVerifierRequest(ShopPackageType type, const PurchaseProof& proof);

    // Whether the text given to the failure callback only says that an earlier verification has granted them.
    static bool WasGrantedBefore(const std::string& failure);
};

}  // namespace dezaz::shop::payment
