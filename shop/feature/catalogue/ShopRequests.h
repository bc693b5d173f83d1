/*
 * Holds the GET requests that fetch the shop's configuration, its sections and its package lists.
 * Each request type fixes its address and, through its base, says whether the reply must be a JSON
 * array or an object. ShopResponse checks that one thing and hands on the body as raw JSON.
 */
#pragma once

#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::shop::packages {

// The records stay as they came until an adapter reads them one by one, so that a broken one costs only itself.
template <JsonNode::Kind kind>
struct ShopResponse {
    explicit ShopResponse(const JsonNode& node) : body(node) {
        // Looks at the outermost value alone: an array of broken records still passes for a list
        // request, while an object in its place does not.
        Expect(node.GetKind() == kind, "The shop's reply has another shape");
    }
    JsonNode body;
};

using ShopListRequest = server::GeneralPurposeMainServerRequest<ShopResponse<JsonNode::Kind::Array>>;
using ShopObjectRequest = server::GeneralPurposeMainServerRequest<ShopResponse<JsonNode::Kind::Object>>;

struct ShopCommonConfigurationGetterRequest final : ShopObjectRequest {
    ShopCommonConfigurationGetterRequest() : ShopObjectRequest(Get("/api/shop/configuration/")) {}
};

struct ShopSectionsGetterRequest final : ShopObjectRequest {
    ShopSectionsGetterRequest() : ShopObjectRequest(Get("/api/shop/section/")) {}
};

struct CurrencyShopPackagesGetterRequest final : ShopListRequest {
    // The market name fills the hole in the query, so "abc" asks for grouped?market=abc.
    explicit CurrencyShopPackagesGetterRequest(const std::string& marketName)
        : ShopListRequest(Get(server::Link("/api/shop/package/grouped?market={}", marketName))) {}
};

struct RotationalShopPackagesGetterRequest final : ShopObjectRequest {
    explicit RotationalShopPackagesGetterRequest(const std::string& marketName)
        : ShopObjectRequest(Get(server::Link("/api/shop/package/rotational?market={}", marketName))) {}
};

// The reply must be an array, as for the currency packages; the rotational packages come inside an
// object.
struct LimitedOfferShopPackageGetterRequest final : ShopListRequest {
    LimitedOfferShopPackageGetterRequest() : ShopListRequest(Get("/api/shop/package/shop/advanced-offer/")) {}
};

struct InGameShopPackagesGetterRequest final : ShopObjectRequest {
    InGameShopPackagesGetterRequest() : ShopObjectRequest(Get("/api/shop/in-game/retrieve/")) {}
};

}  // namespace dezaz::shop::packages
