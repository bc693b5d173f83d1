/*
 * Picks the ad policy out of the server's general configuration reply, which is a list of named
 * entries.
 */
#include "foundation/platform/ads/AdPolicyRequest.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::foundation {

REFLECT(AdPolicyResponse::AdPolicyConfigModel, policy, priorityList, serviceTypes)

AdPolicyResponse::AdPolicyResponse(const JsonNode& reply) {
    for (const JsonNode& entry : reply[0]["json_config"].Items()) {
        if (entry["name"].AsString() != "adnetwork_policy") continue;
        // The first entry of that name wins; without one the model stays empty.
        adPolicyConfigModel = *FromJson<AdPolicyConfigModel>(entry["config"]);
        break;
    }
}

}  // namespace dezaz::foundation
