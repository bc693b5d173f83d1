#include "engine/fuzz/FuzzTarget.h"
#include "meta/leaderboards/LeaderboardRequests.h"
#include "meta/liveops/LiveOpsEvents.h"
#include "meta/supporters/older/SupportPackageRequests.h"

namespace dezaz::meta {
namespace {

// Boards, events and support packages.
class BoardRepliesFuzz final : public FuzzTarget {
    std::vector<std::string> Seeds() override {
        return {
            R"({"top_players":[{"id":1,"rank":1,"score":9,"avatar":{"current":"3"}}],"player_rank":"1","player_score":"-",
                    "leaderboard_rewards":[{"from_rank":1,"to_rank":3,"package":{"items":[{"amount":5}]}}]})",
            R"([{"id":7,"state":1,"start_datetime":1767225600,"duration":600,"leaderboard_type":{"duration":60},
                     "match_type":[{"id":1}],"coefficient":[{"id":1,"coefficient":2}],"config":{}}])",
            R"([{"winners":[{"id":1,"score":5}],"used":false,"message":"a","player":{"id":2}}])"};
    }

    void Run(std::string_view input) override {
        ReadAs<GetLeaderboardTypesResponseData, GetSpecificLeaderBoardDataResponseData, GetAllLiveOpsEventsResponse,
               GetAllLiveOpsWinnersResponse, GetSpecificLiveOpsTicketsResponse, GetSupportersDataResponseData,
               GetSelfSupporterResponseData>(JsonNode::Parse(input).ValueOr({}));
    }

    template <class Response, class... Others>
    static void ReadAs(const JsonNode& reply) {
        try {
            Response{reply};
        } catch (const Error&) {
            // That is how a reader refuses a reply.
        }
        if constexpr (sizeof...(Others) > 0) ReadAs<Others...>(reply);
    }
};

const FuzzRegistration boardReplies("board_replies", MakeFuzzTarget<BoardRepliesFuzz>);

}  // namespace
}  // namespace dezaz::meta
