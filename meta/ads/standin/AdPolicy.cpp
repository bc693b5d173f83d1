/*
 * Answers the adnetwork_policy configuration entry with a Failover policy that uses the same
 * network list for priority and service types.
 */
#include "foundation/startup/standin/Configuration.h"

namespace dezaz::standin {
namespace {

const ConfigurationEntry adPolicyEntry("adnetwork_policy", [](World&) -> JsonNode {
    const JsonNode networks = JsonNode::Array({"Adivery", "Tapsell"});
    return {{"policy", "Failover"}, {"priorityList", networks}, {"serviceTypes", networks}};
});

}  // namespace
}  // namespace dezaz::standin
