// A player holds every level whose threshold the counter in his profile has reached.
#include "engine/base/Strings.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

// The counter is the key in a player's profile that the thresholds are compared with. The
// thresholds go from low to high, because a level's rank is its position among them.
struct AchievementFamily {
    const char* name;
    const char* description;
    const char* counter;
    const char* unit;
    const char* icon;
    int thresholds[3];
};

// A row's position gives its ids: the second row is family 2 and holds levels 4 to 6. Moving a row
// therefore renumbers families and levels alike.
constexpr AchievementFamily achievementFamilies[] = {
    {"شهروند نمونه", "همراه شهروندان برنده شو.", "city_wins", "برد", "shield", {1, 10, 50}},
    {"سایه‌ی شب", "همراه دزازها برنده شو.", "dezaz_wins", "برد", "dagger", {1, 10, 50}},
    {"تک‌رو",
     "در نقش مستقل، به‌تنهایی برنده شو.",
     "magician_wins",
     "برد",
     "crystal-ball",
     {1, 5, 20}},
    {"قهرمان شهر", "با بردهایت جام جمع کن.", "cup", "جام", "crown", {100, 1000, 5000}},
};

// The whole catalogue when there is no holder.
JsonNode AchievementLevels(World& world, const JsonNode* holder) {
    JsonNode levels = JsonNode::Array();
    int familyId = 0, levelId = 0;
    for (const auto& [name, description, counter, unit, icon, thresholds] : achievementFamilies) {
        // The second level of the shield family has the looks "locked", "2_begun" and "2", so its
        // finished picture is badges/shield_2.
        const auto picture = [&](const std::string& look) {
            return world.MediaAddress(Format("badges/{}_{}", icon, look));
        };
        ++familyId;
        for (const int threshold : thresholds) {
            // The rank uses the id before the increment: at 3 it is 3 % 3 + 1 = 1, and the level
            // gets id 4. Counting comes before the skip below, so a level keeps its catalogue id
            // in a holder's shorter list.
            const std::string rank = ToText(levelId++ % std::ssize(thresholds) + 1);
            if (holder && (*holder)[counter].AsInt() < threshold) continue;
            levels.Add({{"id", levelId},
                        {"label", Format("{} {}", PersianNumber(threshold), unit)},
                        {"threshold", threshold},
                        {"achievement_base", {{"id", familyId}, {"name", name}, {"description", description}}},
                        {"image",
                         {{"disable", picture("locked")},
                          {"inprogress", picture(rank + "_begun")},
                          {"compelete", picture(rank)}}}});
        }
    }
    return levels;
}

Reply ListAchievements(World& world, const Request&) {
    return AchievementLevels(world, nullptr);
}

// An unknown player is answered with not found, while a known one who has reached no threshold
// gets an empty list.
Reply ListHeldAchievements(World& world, const Request& request) {
    const JsonNode* player = world.players.Find(request.NumberParameter("id"));
    return player ? Reply(AchievementLevels(world, player)) : Reply::NotFound();
}

Reply GetOwnAchievements(World& world, const Request& request) {
    const JsonNode& player = world.players.Get(request.playerId);
    JsonNode obtained = JsonNode::Array(), underWay = JsonNode::Array();
    const JsonNode catalogue = AchievementLevels(world, nullptr);
    // Each level is copied, since the value is added to it below and the catalogue is const.
    for (JsonNode level : catalogue.Items()) {
        // Family ids start at 1 and the table at 0, hence the subtraction.
        const int value = player[achievementFamilies[level["achievement_base"]["id"].AsInt() - 1].counter].AsInt();
        // With 30 city_wins the levels at 1 and 10 are obtained, and the one at 50 is under way
        // with a value of 30.
        if (value >= level["threshold"].AsInt()) {
            obtained.Add({{"id", level["id"]}, {"claimed", true}, {"achievement", level}});
        } else {
            level.Set("value", value);
            underWay.Add(level);
        }
    }
    return JsonNode{{"obtained achievements", obtained}, {"in progress achievements", underWay}};
}

const Routes achievementRoutes{
    {"GET /api/match/achievement/", Access::Player, ListAchievements},
    {"GET /api/player/achievement/", Access::Player, GetOwnAchievements},
    {"GET /api/player/{id}/achievements/", Access::Player, ListHeldAchievements},
};

}  // namespace
}  // namespace dezaz::standin
