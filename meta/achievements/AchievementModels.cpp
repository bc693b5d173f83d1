/*
 * Turns the server's JSON replies into achievement models. The replies share one format for a
 * level, read by AchievementDataModel, and differ in where the levels lie: at the top or in two
 * named lists. On top of that, a level can be looked up by id, and a user's levels can be cut down
 * to the highest of each family.
 */
#include "meta/achievements/AchievementModels.h"

#include <algorithm>

#include "server/request/NodeJsonExtention.h"

namespace dezaz::meta {
namespace {

// Each item becomes a level through the constructor below. Both calls of Items must refer to the
// same container for the iterators to form a range.
std::vector<AchievementDataModel> ReadLevels(const JsonNode& reply) {
    return {reply.Items().begin(), reply.Items().end()};
}

}  // namespace

AchievementDataModel::AchievementDataModel(const JsonNode& node)
    : Id(server::GetInt(node, "id")),
      Label(server::GetString(node, "label")),
      Threshold(server::GetInt(node, "threshold")),
      Value(server::GetInt(node, "value")),
      achievementBaseModel{server::GetInt(node["achievement_base"], "id"),
                           server::GetString(node["achievement_base"], "name"),
                           server::GetString(node["achievement_base"], "description")},
      imageModel{server::GetString(node["image"], "disable"), server::GetString(node["image"], "inprogress"),
                 server::GetString(node["image"], "compelete")} {}

AllAchievementDataModel::AllAchievementDataModel(const JsonNode& reply) : AllAchievementData(ReadLevels(reply)) {}

// The pointer leads into this model's own list, so it is good only while the model lives. An
// unknown id gives null.
const AchievementDataModel* AllAchievementDataModel::GetAchievementData(int achievementId) const {
    const auto found = std::ranges::find(AllAchievementData, achievementId, &AchievementDataModel::Id);
    return found == AllAchievementData.end() ? nullptr : &*found;
}

SelfAchievementDataModel::SelfAchievementDataModel(const JsonNode& reply)
    : InProgressAchievements(ReadLevels(reply["in progress achievements"])) {
    // Obtained entries wrap the level in a further node, so ReadLevels cannot take them directly.
    for (const JsonNode& obtained : reply["obtained achievements"].Items())
        ObtainedAchievements.emplace_back(obtained["achievement"]);
}

OtherUserAchievmentsModel::OtherUserAchievmentsModel(const JsonNode& reply)
    : otherUserAchievements(ReadLevels(reply)) {}

// Keeps families in the order of their first appearance. Thresholds 10 and 30 in one family and 5
// in another leave 30 and 5; on a tie the earlier level stays.
std::vector<AchievementDataModel> OtherUserAchievmentsModel::GetHighestAchievements(
    const AllAchievementDataModel& allAchievement) const {
    const auto familyOf = [](const AchievementDataModel& level) { return level.achievementBaseModel.Id; };
    const auto thresholdOf = [&](const AchievementDataModel& level) {
        const auto* listed = allAchievement.GetAchievementData(level.Id);
        // The threshold from the full list goes first, and the level's own serves only when its id
        // is not listed there.
        return listed ? listed->Threshold : level.Threshold;
    };
    std::vector<AchievementDataModel> highest;
    for (const auto& level : otherUserAchievements) {
        const auto kept = std::ranges::find(highest, familyOf(level), familyOf);
        if (kept == highest.end()) {
            highest.push_back(level);
        } else if (thresholdOf(level) > thresholdOf(*kept)) {
            *kept = level;
        }
    }
    return highest;
}

}  // namespace dezaz::meta
