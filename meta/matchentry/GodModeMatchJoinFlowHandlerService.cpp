/*
 * Adds to the general join flow what a match with a game master needs: the check for his seat, the
 * search through the gameplay port, and the question to the realtime service for a waiting match.
 * The join check and the search's bookkeeping come from the base class.
 */
#include "meta/matchentry/GodModeMatchJoinFlowHandlerService.h"

#include "data/services/wallet/Wallet.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/json/JsonNode.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "realtime/client/Ask.h"
#include "realtime/link/AbstractMetaGameplayPort.h"
#include "realtime/link/NakamaManager.h"

namespace dezaz::meta {

PLAIN_INSTALLER(GodModeMatchJoinFlowHandlerService_ServiceInstaller, GodModeMatchJoinFlowHandlerService)

void GodModeMatchJoinFlowHandlerService::CheckIfCanUserCanJoinAMatchAsGod(Action onAllowed, Action onNotAllowed) {
    // Runs the caller's action first and then stores the coins that would be left: 100 coins and a
    // fee of 70 give 30. The subtraction is made in 64 bits so that it cannot overflow an int.
    const auto allow = [onAllowed] {
        Call(onAllowed);
        data::Field<data::SimulationOfEnteringTheGodMode>().SetValue(std::int64_t{data::Wallet().AmountOf("coin")} -
                                                                     data::Field<data::GodEntryCost>().value);
    };
    CheckJoin(JoinSeat::GameMaster, allow, std::move(onNotAllowed));
}

void GodModeMatchJoinFlowHandlerService::PrepareTheGameplayAndRequestToFindMatchGodMode(SearchListener listener) {
    // Must come first: the listener is moved in here, and listener_ is read below.
    BeginSearch(std::move(listener));
    GameplayPort().GodModeRequestToFindMatch(
        [found = DuringSearch([this] { OnMatchFindSuccessfully(); })](auto&) { found(); },
        DuringSearch(listener_.onDisableBackButton));
}

Task<> GodModeMatchJoinFlowHandlerService::RequestToFindMatchAsAGod(Callback<const std::string&> successfully,
                                                                    Action failToFindMatch) {
    const std::string payload = co_await realtime::Ask<std::string>([](auto reply) {
        foundation::ServiceLocator::Find<realtime::NakamaManager>().GetSocket().Rpc("find_match_with_god_test", {},
                                                                                    reply);
    });
    // No payload, or the text null, means that no match was found. Anything else must be JSON with
    // a text id.
    if (payload.empty() || payload == "null") co_return Call(failToFindMatch);
    const JsonNode match = *JsonNode::Parse(payload);
    Expect(match["id"].IsString(), "The game master's match has no id");
    Call(successfully, match["id"].AsString());
}

}  // namespace dezaz::meta
