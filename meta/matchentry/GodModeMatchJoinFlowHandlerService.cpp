#include "meta/matchentry/GodModeMatchJoinFlowHandlerService.h"

#include "engine/json/JsonNode.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "realtime/client/Ask.h"
#include "realtime/link/NakamaManager.h"

namespace dezaz::meta {

PLAIN_INSTALLER(GodModeMatchJoinFlowHandlerService_ServiceInstaller, GodModeMatchJoinFlowHandlerService)

Task<> GodModeMatchJoinFlowHandlerService::RequestToFindMatchAsAGod(Callback<const std::string&> successfully,
                                                                    Action failToFindMatch) {
    const std::string payload = co_await realtime::Ask<std::string>([](auto reply) {
        foundation::ServiceLocator::Find<realtime::NakamaManager>().GetSocket().Rpc("find_match_with_god_test", {},
                                                                                    reply);
    });
    if (payload.empty() || payload == "null") co_return Call(failToFindMatch);
    const JsonNode match = *JsonNode::Parse(payload);
    Expect(match["id"].IsString(), "The game master's match has no id");
    Call(successfully, match["id"].AsString());
}

}  // namespace dezaz::meta
