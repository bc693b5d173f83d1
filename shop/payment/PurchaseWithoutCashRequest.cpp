/*
 * Builds the request for packages that cost no money, and turns the backend's refusals into
 * purchase outcomes. Limited offers have a path of their own and fixed messages; for the other
 * types the message comes from the reply.
 */
#include "shop/payment/PurchaseWithoutCashRequest.h"

namespace dezaz::shop::payment {
namespace {

struct PurchaseErrorCode {
    std::string_view code;
    PurchaseOutcome outcome;
    const char* message;
};

// The code is matched exactly. The message here is used for limited offers alone.
constexpr PurchaseErrorCode purchaseErrorCodes[] = {
    {"insufficient_gem", PurchaseOutcome::InsufficientGem, "Not enough gems"},
    {"insufficient_coin", PurchaseOutcome::InsufficientCoin, "Not enough coins"},
    {"out_of_stock", PurchaseOutcome::OutOfStock, "Out of stock"},
    {"player_usage_limit", PurchaseOutcome::PlayerUsageLimit, "Player usage limit reached"},
    {"expired", PurchaseOutcome::PackageExpired, "Offer has expired"},
    {"coming_soon", PurchaseOutcome::PackageWillComingSoon, "Coming soon"},
};

bool IsLimitedOffer(ShopPackageType type) {
    return WithoutGift(type) == ShopPackageType::LimitedOffer;
}

}  // namespace

PurchaseWithoutCashRequest::PurchaseWithoutCashRequest(ShopPackageType type, int packageId,
                                                       const std::string& giftedPlayerVelkorId)
    : GeneralPurposeMainServerRequest(ContentOf(type, packageId, giftedPlayerVelkorId)) {}

// Runs before the base is constructed, so a starter pack fails here and no request comes into
// being.
server::RequestContent PurchaseWithoutCashRequest::ContentOf(ShopPackageType type, int packageId,
                                                             const std::string& receiver) {
    Expect(WithoutGift(type) != ShopPackageType::StarterOffer,
           "No purchase requester registered for package type '{}PackageType'.", EnumName(type));
    JsonNode body{{"shop_package", packageId}};
    // For a package that is no gift the receiver is ignored.
    if (IsGift(type)) body.Set("velkor_id", receiver);
    // A limited offer as a gift gives
    // "/api/player/gift-purchase/advanced_offer_purchase_without_cash/", a plain currency package
    // "/api/player/purchase_with_out_cash/". The two spellings are part of the addresses and must
    // stay different.
    return Post(Format("/api/player/{}{}/", IsGift(type) ? "gift-purchase/" : "",
                       IsLimitedOffer(type) ? "advanced_offer_purchase_without_cash" : "purchase_with_out_cash"),
                body);
}

PurchaseResult PurchaseWithoutCashRequest::ReadRefusal(ShopPackageType type, const std::string& failure) {
    const JsonNode reply = JsonNode::Parse(failure).ValueOr({});
    for (const PurchaseErrorCode& known : purchaseErrorCodes) {
        // With the code "out_of_stock" a limited offer yields OutOfStock and "Out of stock",
        // another type OutOfStock and the reply's detail.
        if (reply["code"].AsString() != known.code) continue;
        return {known.outcome, IsLimitedOffer(type) ? known.message : reply["detail"].AsString()};
    }
    // An unknown code or unreadable text ends as Failed, with the raw text kept as the message.
    return {.message = failure};
}

}  // namespace dezaz::shop::payment
