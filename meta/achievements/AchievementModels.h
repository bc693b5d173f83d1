#pragma once

#include <string>
#include <vector>

namespace dezaz {
class JsonNode;
}

namespace dezaz::meta {

struct AchievementImageModel {
    std::string disableLink;
    std::string inProgressLink;
    std::string compeleteLink;
};

// A family of achievements: it counts one thing that players do.
struct AchievementBaseModel {
    int Id = 0;
    std::string Name;
    std::string Description;
};

// One level of a family.
struct AchievementDataModel {
    explicit AchievementDataModel(const JsonNode& node);

    int Id;
    std::string Label;
    int Threshold;
    // The count so far, of a level that is under way.
    int Value;
    AchievementBaseModel achievementBaseModel;
    AchievementImageModel imageModel;
};

struct AllAchievementDataModel {
    explicit AllAchievementDataModel(const JsonNode& reply);
    // Null for an id that the catalogue lacks.
    const AchievementDataModel* GetAchievementData(int achievementId) const;

    std::vector<AchievementDataModel> AllAchievementData;
};

struct SelfAchievementDataModel {
    explicit SelfAchievementDataModel(const JsonNode& reply);

    std::vector<AchievementDataModel> ObtainedAchievements, InProgressAchievements;
};

struct OtherUserAchievmentsModel {
    explicit OtherUserAchievmentsModel(const JsonNode& reply);
    // Of each family the level with the highest threshold in the catalogue, in the order the families first appear.
    std::vector<AchievementDataModel> GetHighestAchievements(const AllAchievementDataModel& allAchievement) const;

    std::vector<AchievementDataModel> otherUserAchievements;
};

}  // namespace dezaz::meta
