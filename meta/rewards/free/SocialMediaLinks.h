/*
 * Holds the two requests about social links and the data their replies become. One request lists
 * the links, the other claims the reward of a single link by its id. Each names its response type,
 * which is built from the JSON of the reply.
 */
#pragma once

#include "foundation/app/SocialLinkType.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::meta {

// The response fills these fields by position, so a new field in the middle would shift the values
// after it.
struct SocialMediaLinkData {
    int id = 0;
    foundation::SocialLinkType linkType{};
    std::string url;
    // In lower case.
    std::string currency;
    int amount = 0;
    bool alreadyClaimed = false;
};

// Links with a network or a currency that this build does not know are left out.
struct SocialMediaLinksResponse {
    explicit SocialMediaLinksResponse(const JsonNode& reply);
    std::vector<SocialMediaLinkData> links;
};

struct SocialMediaLinksRequest final : server::GeneralPurposeMainServerRequest<SocialMediaLinksResponse> {
    SocialMediaLinksRequest() : GeneralPurposeMainServerRequest(Get("/api/media_link/")) {}
};

struct SocialMediaLinksRewardResponse {
    explicit SocialMediaLinksRewardResponse(const JsonNode& reply);
    std::string currency;
    int amount;
};

// The id becomes part of the path: 2 gives "/api/media_link/2/reward". Though it is a GET, sending
// it asks for payment.
struct SocialMediaLinksRewardRequest final : server::GeneralPurposeMainServerRequest<SocialMediaLinksRewardResponse> {
    explicit SocialMediaLinksRewardRequest(int id)
        : GeneralPurposeMainServerRequest(Get(Format("/api/media_link/{}/reward", id))) {}
};

}  // namespace dezaz::meta
