/*
 * Feeds arbitrary text to the readers of server replies, and their output to the reward sums.
 * Results are thrown away, so a run tells only whether the code gets through the input. The seeds
 * give the fuzzer well-formed replies of several shapes to start from.
 */
#include "engine/fuzz/FuzzTarget.h"
#include "engine/json/JsonNode.h"
#include "meta/ecosystem/OmvexResponses.h"
#include "meta/ecosystem/RewardSums.h"
#include "meta/ecosystem/ServerOmvexRepository.h"
#include "meta/rewards/free/SocialMediaLinks.h"
#include "meta/sponsors/SponsoredAdDto.h"
#include "meta/sponsors/api/GameScreenAd.h"

namespace dezaz::meta::ecosystem {
namespace {

// The other games and their rewards, the social pages and the sponsor's popup and table pictures.
class EcosystemFuzz final : public FuzzTarget {
    // Between them the seeds cover the games list, pending rewards, social links with an error
    // detail, and two sponsor replies.
    std::vector<std::string> Seeds() override {
        return {
            R"({"games":[{"id":1,"priority":2,"download_links":{"link":"a/b?id=c&d"},"rewards":[{"trigger_type":
                    "game_win","reward_package":{"items":[{"amount":5,"currency":{"name":"coin"}}]}}]}]})",
            R"({"prefix_to_name_mapping":{"A":"a"},"A":[{"reward_package":{"items":[{"name":"gem","amount":1}]}}]})",
            R"({"links":[{"id":1,"name":"Telegram","reward":{"items":[{"currency":{"name":"gem"}}]}}],"detail":"a"})",
            R"({"sponsored_ad_popup_style":2,"buttons":{"buttons":[{"color":1,"functionality":3}]}})",
            R"([{"json_config":[{"name":"advertisement_table_images","config":{"advertisement_images":[{}]}}]}])"};
    }

    void Run(std::string_view input) override {
        // Takes the raw text, as it does its own parsing.
        ServerOmvexRepository::FriendlyLinkError(std::string(input));
        // Input that does not parse becomes a default node, so the readers below still run.
        const JsonNode reply = JsonNode::Parse(input).ValueOr({});
        const EcosystemResponse ecosystem(reply);
        for (const Game& game : ecosystem.Games) SumWinRewards(game);
        // Pending rewards are keyed by prefix, so only an object is passed on.
        if (reply.IsObject()) SumPrizes(PendingRewardsResponse(reply).Rewards);
        // The constructor does the reading, so a temporary is enough.
        ClaimResponse{reply};
        SocialMediaLinksResponse{reply};
        SponsoredAdDto::Read(reply);
        GameScreenAdDTO::FindIn(reply);
    }
};

const FuzzRegistration ecosystemReplies("ecosystem_replies", MakeFuzzTarget<EcosystemFuzz>);

}  // namespace
}  // namespace dezaz::meta::ecosystem
