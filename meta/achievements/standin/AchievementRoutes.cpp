// A player holds every level whose threshold the counter in his profile has reached.
#include "engine/base/Strings.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

struct AchievementFamily {
    const char* name;
    const char* counter;
    const char* unit;
    const char* icon;
    int thresholds[3];
};

constexpr AchievementFamily achievementFamilies[] = {
    {"شهروند نمونه", "city_wins", "برد", "shield", {1, 10, 50}},
    {"سایه‌ی شب", "dezaz_wins", "برد", "dagger", {1, 10, 50}},
    {"تک‌رو", "magician_wins", "برد", "crystal-ball", {1, 5, 20}},
    {"قهرمان شهر", "cup", "جام", "crown", {100, 1000, 5000}},
};

// The whole catalogue when there is no holder.
JsonNode AchievementLevels(World& world, const JsonNode* holder) {
    JsonNode levels = JsonNode::Array();
    int familyId = 0, levelId = 0;
    for (const auto& [name, counter, unit, icon, thresholds] : achievementFamilies) {
        const std::string picture = Format("{}/media/icons/{}.png", world.EndpointOf("backend").Address("http"), icon);
        ++familyId;
        for (const int threshold : thresholds) {
            ++levelId;
            if (holder && (*holder)[counter].AsInt() < threshold) continue;
            levels.Add({{"id", levelId},
                        {"label", Format("{} {}", PersianNumber(threshold), unit)},
                        {"threshold", threshold},
                        {"achievement_base", {{"id", familyId}, {"name", name}}},
                        {"image", {{"disable", picture}, {"inprogress", picture}, {"compelete", picture}}}});
        }
    }
    return levels;
}

Reply ListAchievements(World& world, const Request&) {
    return AchievementLevels(world, nullptr);
}

Reply ListHeldAchievements(World& world, const Request& request) {
    const JsonNode* player = world.players.Find(request.NumberParameter("id"));
    return player ? Reply(AchievementLevels(world, player)) : Reply::NotFound();
}

const Routes achievementRoutes{
    {"GET /api/match/achievement/", Access::Player, ListAchievements},
    {"GET /api/player/{id}/achievements/", Access::Player, ListHeldAchievements},
};

}  // namespace
}  // namespace dezaz::standin
