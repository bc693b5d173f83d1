#pragma once

#include "server/request/GeneralPurposeMainServerRequest.h"
#include "shop/offers/special/SpecialOfferData.h"

namespace dezaz::shop::offers {

// The single starter pack of the older backend, in the form of a special offer.
struct StarterPackResponse {
    explicit StarterPackResponse(const JsonNode& record);

    SpecialOfferData offer;
};

struct StarterPackRequest final : server::GeneralPurposeMainServerRequest<StarterPackResponse> {
    StarterPackRequest() : GeneralPurposeMainServerRequest(Get("/v1/api/shop/package/starter_pack/")) {}
};

}  // namespace dezaz::shop::offers
