/*
 * Asks the server's common configuration for the ad policy and carries the answer as plain names,
 * which AdvertisementHandler turns into networks and a policy.
 */
#pragma once

#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::foundation {

struct AdPolicyResponse : server::IData {
    struct AdPolicyConfigModel {
        std::string policy;
        std::vector<std::string> priorityList;
        std::vector<std::string> serviceTypes;
    };

    explicit AdPolicyResponse(const JsonNode& reply);

    // Empty when the reply has no adnetwork_policy entry; the handler then keeps the fields it
    // has.
    std::optional<AdPolicyConfigModel> adPolicyConfigModel;
};

struct AdPolicyRequest final : server::GeneralPurposeMainServerRequest<AdPolicyResponse> {
    AdPolicyRequest() : GeneralPurposeMainServerRequest(Get("/api/common/configuration/")) {}
};

}  // namespace dezaz::foundation
