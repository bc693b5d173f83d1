/*
 * Passes arbitrary text to the code that reads reward and mail replies. Each input goes through
 * all the readers, whatever shape it has, and their results are dropped: what counts is that they
 * get through it.
 */
#include "engine/fuzz/FuzzTarget.h"
#include "engine/json/JsonNode.h"
#include "meta/inbox/InboxData.h"
#include "meta/rewards/daily/DailyReward.h"
#include "meta/rewards/packages/BasePackageType.h"

namespace dezaz::meta {

namespace {

// The daily tracks, the waiting packages and the mail.
class RewardRepliesFuzz final : public FuzzTarget {
    // Well-formed examples from which inputs can be varied. The first has type "2" and a step, so
    // it gets as far as the milestone calls in Run.
    std::vector<std::string> Seeds() override {
        return {R"([{"last_step":1,"daily_reward_definition":{"type":"2"},"daily_reward_set":{"packages":[{"step":5,
                    "reward_package":{"items":[{"amount":3,"currency":{"type":0,"name":"coin"}}]}}]}}])",
                R"([{"id":1,"package":{"is_claimable":true,"items":[{"amount":1,"currency":{"type":1,"name":"a"}}]}}])",
                R"({"description":"a\nb","created_at":"2025-03-01T12:00:00+03:30","config":{"button":[{}]}})",
                R"({"public":[{"id":1,"is_mandatory":true}],"private":[]})"};
    }

    void Run(std::string_view input) override {
        // Text that is not JSON becomes an empty node, so the readers still run on it.
        const JsonNode reply = JsonNode::Parse(input).ValueOr({});
        if (const auto track = DailyRewards(reply).milestone) {
            track->CalculateMileStoneFillValue();
            track->AmountTierOf(1);
        }
        ReadInboxData(reply, MailAccessType::Public).DescriptionSummary(2);
        ReadInboxSummary(reply);
        // Just this reader is allowed to throw an Error. One thrown by the calls above would leave
        // Run.
        try {
            rewards::ReadRewardPackages(reply);
        } catch (const Error&) {
            // The request turns it into a failure.
        }
    }
};

const FuzzRegistration rewardReplies("reward_replies", MakeFuzzTarget<RewardRepliesFuzz>);

}  // namespace

}  // namespace dezaz::meta
