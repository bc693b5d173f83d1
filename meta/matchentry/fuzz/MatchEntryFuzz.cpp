#include "engine/fuzz/FuzzTarget.h"
#include "engine/loop/Engine.h"
#include "match/matchmaking/MatchMakingRequests.h"
#include "meta/matchentry/GameplayRequestsAndResponses.h"
#include "meta/matchentry/GetMatchTypesRequest.h"
#include "meta/matchentry/JoinRefusals.h"
#include "meta/matchentry/JoinRequests.h"
#include "meta/matchentry/MatchEntryDiscountCalculator.h"
#include "meta/matchentry/MatchTypeList.h"

namespace dezaz::meta {
namespace {

// The match types with their discounts, the answer to "may I join?", and the players of a search and of a match.
class MatchEntryFuzz final : public FuzzTarget {
    std::vector<std::string> Seeds() override {
        return {
            R"([{"id":1,"name":"simple","entry_cost":{"amount":50},"winner_package":{"items":[{"amount":5,"currency":{"name":"Coin"}}]},"current_discount_window":{"start_time_timestamp":9,"slots":[{"index":1,"duration_seconds":4000000000,"discount_percent":20}]}}])",
            R"({"code":"you_are_blocked","block_info":{"un_block_time":4000000000}})", R"({"players":["7","8"]})",
            R"("{\"players\":[{\"id\":7,\"uuid\":\"u\",\"clan\":{\"tag\":\"A\"}}]}")"};
    }

    void Run(std::string_view input) override {
        using namespace MatchEntryDiscountCalculator;
        const JsonNode node = JsonNode::Parse(input).ValueOr({});
        match::PlayerList(node["players"]);
        try {
            const GetMatchTypesResponseData types(node);
            for (const MatchTypeListItemDto& type : GetMatchTypeListResponse(node).MatchTypes)
                CalculateDiscountedPrice(type.EntryCost.value_or(0),
                                         ResolveActiveDiscount(type.CurrentDiscountWindow).DiscountPercent);
            GetRemainingBlockTime(CanJoinResponseData(node).unblockTime.value_or(0));
            GetRoomPlayersInfoResponseData::FromRoomData(input);
        } catch (const Error&) {
            // The request turns it into a failure, and the search reports a match without players.
        }
    }

    Engine engine_;
};

const FuzzRegistration matchEntryReplies("match_entry", MakeFuzzTarget<MatchEntryFuzz>);

}  // namespace
}  // namespace dezaz::meta
