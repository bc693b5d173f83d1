/*
 * Pairs each gift type with the type it would have if kept, and turns a type into the text that a
 * store keeps with a purchase. The switch in WithoutGift is the table of pairs: IsGift and AsGift
 * work from it, so a new gift type needs a case there. Writing and reading the payload share
 * PayloadClassOf, which keeps the two in step.
 */
#include "shop/payment/ShopPackageModel.h"

#include "engine/base/Strings.h"
#include "engine/json/JsonNode.h"

namespace dezaz::shop::payment {
namespace {

std::string PayloadClassOf(ShopPackageType type) {
    // Stores hand this text back later, so a change in its spelling makes payloads written earlier
    // unrecognisable.
    return Format("Features.ShopPaymnet.Runtime.{}PackageType", EnumName(type));
}

}  // namespace

bool IsGift(ShopPackageType type) {
    return WithoutGift(type) != type;
}

ShopPackageType WithoutGift(ShopPackageType type) {
    switch (type) {
        case ShopPackageType::CurrencyGift: return ShopPackageType::Currency;
        case ShopPackageType::DailyGift: return ShopPackageType::Daily;
        case ShopPackageType::LimitedOfferGift: return ShopPackageType::LimitedOffer;
        case ShopPackageType::StarterOfferGift: return ShopPackageType::StarterOffer;
        default: return type;
    }
}

ShopPackageType AsGift(ShopPackageType type) {
    for (const ShopPackageType twin : EnumValues<ShopPackageType>()) {
        if (IsGift(twin) && WithoutGift(twin) == type) return twin;
    }
    // Reached by a type without a twin, and by a type that is a gift already.
    return type;
}

std::string ToDeveloperPayload(ShopPackageType type) {
    return JsonNode{{"$type", PayloadClassOf(type) + ", Dezaz"}}.Dump();
}

std::optional<ShopPackageType> FromDeveloperPayload(std::string_view payload) {
    // Cuts off the assembly part: "X, Dezaz" is compared as "X".
    const std::string named = Split(JsonNode::Parse(payload).ValueOr({})["$type"].AsString(), ",").front();
    for (const ShopPackageType type : EnumValues<ShopPackageType>()) {
        if (named == PayloadClassOf(type)) return type;
    }
    return std::nullopt;
}

}  // namespace dezaz::shop::payment
