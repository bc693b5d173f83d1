/*
 * Builds the request that has the backend verify a store's purchase, and reads its replies. The
 * package type chooses the path, and whether it is a gift decides both a part of the path and a
 * field of the body.
 */
#include "shop/payment/PurchaseVerifierRequest.h"

#include "data/store/ApplicationMetaDataContainer.h"
#include "data/store/DataFields.h"
#include "shop/legacy/VideoRequests.h"

namespace dezaz::shop::payment {
namespace {

// A limited offer given as a gift goes to
// "/api/player/gift-purchase/verify/advanced-offer-payment/", a currency package bought for
// oneself to "/api/player/verify/payment/". Types without a prefix of their own share the plain
// path.
std::string VerificationPath(ShopPackageType type) {
    const char* kind = WithoutGift(type) == ShopPackageType::LimitedOffer   ? "advanced-offer-"
                       : WithoutGift(type) == ShopPackageType::StarterOffer ? "starter-pack-"
                                                                            : "";
    return Format("/api/player/{}verify/{}payment/", IsGift(type) ? "gift-purchase/" : "", kind);
}

JsonNode VerificationBody(ShopPackageType type, const PurchaseProof& proof) {
    const auto& build = foundation::ServiceLocator::Find<data::ApplicationMetaDataContainer>().GetMetaDataConfig();
    // The market goes by its verification code name from the build's metadata, not by its market
    // type.
    JsonNode body{{"market_name", build.marketVerificationCodeName},
                  {"shop_package_sku", proof.sku},
                  {"transaction_id", proof.purchaseToken},
                  {"game_package_name", proof.gamePackageName}};
    if (IsGift(type)) {
        // The receiver is read when the request is made. A gift never carries an order id, even if
        // the proof has one.
        body.Set("velkor_id", data::Field<data::GiftedPlayerVelkorId>().value);
    } else if (!proof.orderID.empty()) {
        body.Set("order_id", proof.orderID);
    }
    return body;
}

}  // namespace

// Nothing here may throw: the goods are granted, however odd the reply.
VerifyPurchaseResponseData::VerifyPurchaseResponseData(const JsonNode& node)
    : coinCount(legacy::BalanceIn(node["updated_wallet"], "coin")),
      gemCount(legacy::BalanceIn(node["updated_wallet"], "gem")),
      isPackageFirstPurchase(node["first_purchase"].AsBool()),
      isCoinFirstPurchase(node["coin_first_purchase"].AsBool()),
      isGemFirstPurchase(node["gem_first_purchase"].AsBool()) {}

PurchaseVerifierRequest::PurchaseVerifierRequest(ShopPackageType type, const PurchaseProof& proof)
    : GeneralPurposeMainServerRequest(Post(VerificationPath(type), VerificationBody(type, proof))) {}

bool PurchaseVerifierRequest::WasGrantedBefore(const std::string& failure) {
    // Text that is no JSON is read as an empty node. It matches neither code, so a broken
    // connection is not taken for granted goods.
    const std::string code = JsonNode::Parse(failure).ValueOr({})["code"].AsString();
    return code == "you_should_consume" || code == "you_have_consumed_before";
}

}  // namespace dezaz::shop::payment
