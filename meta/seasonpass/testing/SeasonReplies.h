/*
 * Builds the season, detail and status replies as JSON, so that a test can state a season in a few
 * calls and see what SeasonPassDataAdapter makes of it. The Add methods append to the arrays that
 * the field initializers put there, so a test that replaces a whole node must bring its array
 * along. Convert reads the nodes as they stand, so a test may alter one and convert again.
 */
#pragma once

#include "engine/base/Format.h"
#include "engine/json/JsonNode.h"
#include "meta/seasonpass/server/SeasonPassDataAdapter.h"

namespace dezaz::meta::season {

// The backend's three replies, to be built up by a test.
struct SeasonReplies {
    static JsonNode Item(int type, const std::string& name, int amount = 1) {
        return {{"amount", amount},
                {"currency", {{"id", 1}, {"type", type}, {"name", name}, {"image", {{"id", "3"}}}}}};
    }

    // A hundred points apart, with a reward for each plan.
    static SeasonReplies WithLevels(int count) {
        SeasonReplies replies;
        for (int step = 1; step <= count; ++step) {
            for (int plan = 0; plan < 3; ++plan)
                replies.AddReward(step, plan, {Item(0, "coin", 10), Item(1, "avatar_3")});
        }
        return replies;
    }

    // Its id is ten times the step, and the plan.
    void AddReward(int step, int plan, std::vector<JsonNode> items) {
        const JsonNode reward{{"id", step * 10 + plan},
                              {"subscription_type", plan},
                              {"reward_package", {{"items", JsonNode::Array(std::move(items))}}}};
        // Each call adds a level record of its own, so WithLevels(3) gives nine records, three to
        // a level_number, with scores of 100, 200 and 300.
        detail.Find("levels")->Add(
            {{"level_number", step}, {"required_score", step * 100}, {"rewards", JsonNode::Array({reward})}});
    }

    void AddPlan(int type, JsonNode plan, const JsonNode& package) {
        plan.Set("plan_type", type);
        plan.Set("shop_packages", JsonNode::Array({package}));
        season.Find("plans")->Add(plan);
    }

    Season Convert() const { return SeasonPassDataAdapter::Convert(season, detail, status); }

    // The start is text in Unix seconds and the duration is one day in seconds, so the finish lies
    // at 1700086400.
    JsonNode season{{"id", 12}, {"start_date", "1700000000"}, {"duration", 86400}, {"plans", JsonNode::Array()}};
    JsonNode detail{{"levels", JsonNode::Array()}};
    JsonNode status{{"score", 0}};
};

}  // namespace dezaz::meta::season
