/*
 * Feeds arbitrary text to the readers of server replies from several features. Run parses the
 * input once and hands the same node to thirteen response types in turn. A reader may refuse a
 * reply by throwing Error; any other exception leaves Run and so counts as a finding. The seeds
 * give the fuzzer well-formed replies to start from.
 */
#include "classic/reports/GetReasonsRequest.h"
#include "classic/xp/XpRequests.h"
#include "engine/fuzz/FuzzTarget.h"
#include "engine/loop/Engine.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "match/items/MatchItemRequests.h"
#include "meta/achievements/AchievementModels.h"
#include "meta/history/MatchHistoryRequest.h"
#include "meta/leaderboards/LeaderboardRequests.h"
#include "meta/liveops/LiveOpsEvents.h"
#include "meta/supporters/older/SupportPackageRequests.h"

namespace dezaz::meta {
namespace {

// Boards, events, support packages, achievements, played matches, experience, report reasons and match items.
class BoardRepliesFuzz final : public FuzzTarget {
public:
    // Services are set up once, before the first input, since records may be filled from the
    // player's stored data, as WithOwnLook does. The locator is initialised before the installer
    // that fills it.
    BoardRepliesFuzz() {
        foundation::ServiceLocator::Init();
        foundation::InstallerRegistration::Create("DataManager_ServiceInstaller")->Install();
    }

private:
    // Each seed has the fields of one kind of reply, so that changed copies of it still get past
    // the first checks of a reader. A new response type in Run gains from a seed of its own.
    std::vector<std::string> Seeds() override {
        return {
            R"({"top_players":[{"id":1,"rank":1,"score":9,"avatar":{"current":"3"}}],"player_rank":"1","player_score":"-",
                    "leaderboard_rewards":[{"from_rank":1,"to_rank":3,"package":{"items":[{"amount":5}]}}]})",
            R"([{"id":7,"state":1,"start_datetime":1767225600,"duration":600,"leaderboard_type":{"duration":60},
                     "match_type":[{"id":1}],"coefficient":[{"id":1,"coefficient":2}],"config":{}}])",
            R"([{"winners":[{"id":1,"score":5}],"used":false,"message":"a","player":{"id":2}}])",
            R"({"obtained achievements":[{"achievement":{"id":1,"threshold":5,"achievement_base":{"id":2}}}]})",
            R"([{"result":{"players":[{"uuid":"","won":true,"role":"3"}],"match":{"start_time":1,"end_time":9,
                    "match_type":{"entry_cost":{"amount":5},"winner_package":{"items":[{"amount":9}]}}}}}])",
            R"({"results":[{"id":1,"index":2,"start_maturity":100,"act":{"id":1,"name":"a"},"cup":1,"maturity":5}]})",
            R"([{"id":1,"name":"a","index":2,"punishment_levels":[{"level":1,"block_duration":"1 02:00:00"}]}])",
            R"([{"id":1,"type":{"id":2},"costs":[{"currency":{"id":1},"amount":5}],"token_currency":{"id":3}}])"};
    }

    void Run(std::string_view input) override {
        // Text that does not parse becomes an empty node, so the readers also meet a reply with
        // nothing in it.
        ReadAs<GetLeaderboardTypesResponseData, GetSpecificLeaderBoardDataResponseData, GetAllLiveOpsEventsResponse,
               GetAllLiveOpsWinnersResponse, GetSpecificLiveOpsTicketsResponse, GetSupportersDataResponseData,
               GetSelfSupporterResponseData, SelfAchievementDataModel, MatchHistoryResponseData,
               classic::XpLevelResponse, classic::RoleActsResponse, classic::GetReasonsResponseData,
               match::ConsumableMatchItemsDataGetterResponse>(JsonNode::Parse(input).ValueOr({}));
    }

    // Handles the first type and calls itself with the rest, so the list in Run is the one place
    // to extend.
    template <class Response, class... Others>
    static void ReadAs(const JsonNode& reply) {
        // The try covers one reader at a time; around the whole list, the first refusal would keep
        // the reply from the readers after it.
        try {
            Response{reply};
        } catch (const Error&) {
            // That is how a reader refuses a reply.
        }
        // Must be decided at compile time: after the last type there is no argument left for
        // Response, and the call would not compile.
        if constexpr (sizeof...(Others) > 0) ReadAs<Others...>(reply);
    }

    // As a member it is built before the constructor's body sets up the services, and it lasts
    // through the runs.
    Engine engine_;
};

const FuzzRegistration boardReplies("board_replies", MakeFuzzTarget<BoardRepliesFuzz>);

}  // namespace
}  // namespace dezaz::meta
