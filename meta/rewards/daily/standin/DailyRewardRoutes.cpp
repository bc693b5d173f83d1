/*
 * Answers the two daily reward requests from one state node per player, which holds the time of
 * the last claim and the last step of each track. Listing works out from that time and the world's
 * clock how far each track has come. Claiming moves both tracks one step on, grants what the new
 * steps list, then stores the time. Its reply is the same list, built from the updated state.
 */
#include "meta/rewards/standin/RewardPackages.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin {

namespace {

struct DailyTrack {
    struct Step {
        int number;
        std::vector<Lot> lots;
    };

    const char* name;
    int type;
    bool breaksOnAMissedDay;
    std::vector<Step> steps;
};

// Streak steps follow each other without a gap, while the milestone lists just four, so a claim in
// between advances it without pay. On a fifth day in a row both pay, 200 + 300 coins.
const DailyTrack dailyTracks[] = {
    {"streak",
     1,
     true,
     {{1, {{"coin", 50}}},
      {2, {{"coin", 150}}},
      {3, {{"gem", 5}}},
      {4, {{"coin", 250}}},
      {5, {{"coin", 200}, {"egg_Emote_Coupon", 2}}},
      {6, {{"coin", 400}}},
      {7, {{"coin", 500}, {"gem", 15}}}}},
    {"milestone",
     2,
     false,
     {{5, {{"coin", 300}}},
      {10, {{"coin", 500}, {"gem", 10}}},
      {20, {{"gem", 30}, {"heart_Emote_Coupon", 5}}},
      {30, {{"coin", 2000}, {"gem", 50}}}}},
};

// {"claimed_at": Unix seconds, TRACK: its last step}
JsonNode& DailyProgressOf(World& world, int playerId) {
    return StateOfPlayer(world, "daily_reward", playerId);
}

// Counts calendar days in UTC, not spans of 24 hours: a claim at second 86399 is one day old at
// second 86400.
std::int64_t DaysSinceClaim(const World& world, const JsonNode& progress) {
    constexpr int day = 86400;
    return world.Now().ToUnixSeconds() / day - progress["claimed_at"].AsLong() / day;
}

int LastStepOf(const World& world, const JsonNode& progress, const DailyTrack& track) {
    const int step = progress[track.name].AsInt();
    const std::int64_t days = DaysSinceClaim(world, progress);
    // A finished track keeps its last step for the rest of the day and starts over on the next:
    // the streak at 7 reads 7 with days = 0, and 0 with days = 1. A gap of two days resets the
    // streak from any step.
    const bool beginsAgain = (days > 0 && step >= track.steps.back().number) || (days > 1 && track.breaksOnAMissedDay);
    return beginsAgain ? 0 : step;
}

JsonNode TrackToWire(const World& world, const JsonNode& progress, const DailyTrack& track) {
    JsonNode packages;
    for (const auto& [number, lots] : track.steps) {
        // Step 5 of the streak gets 105 and step 10 of the milestone 210. The ids stay distinct as
        // long as step numbers are below 100.
        const int id = track.type * 100 + number;
        packages.Add({{"id", id},
                      {"step", number},
                      {"reward_package", PackageToWire(world, id, Format("day{}", number), lots)}});
    }
    return {{"id", track.type},
            {"last_step", LastStepOf(world, progress, track)},
            {"last_step_update_time", progress["claimed_at"]},
            {"daily_reward_definition", {{"number_of_steps", track.steps.back().number}, {"type", ToText(track.type)}}},
            {"daily_reward_set", {{"id", track.type}, {"packages", packages}}}};
}

Reply ListDailyTracks(World& world, const Request& request) {
    JsonNode tracks = JsonNode::Array();
    if (!world.opensPopups) return tracks;
    for (const DailyTrack& track : dailyTracks)
        tracks.Add(TrackToWire(world, DailyProgressOf(world, request.playerId), track));
    return tracks;
}

Reply ClaimDailyReward(World& world, const Request& request) {
    Require(world.opensPopups, 404);
    JsonNode& progress = DailyProgressOf(world, request.playerId);
    Require(DaysSinceClaim(world, progress) > 0, 400, "already_claimed");
    for (const DailyTrack& track : dailyTracks) {
        // Needs the old "claimed_at". Were the new time stored before this loop, the days would
        // count as 0 and a broken streak would simply go on.
        const int step = LastStepOf(world, progress, track) + 1;
        progress.Set(track.name, step);
        for (const auto& [number, lots] : track.steps) {
            // A step that the track does not list grants nothing, yet it has been stored above, so
            // the milestone still counts the day.
            if (number == step) world.holdings.Grant(request.playerId, lots);
        }
    }
    progress.Set("claimed_at", world.Now().ToUnixSeconds());
    return ListDailyTracks(world, request);
}

const Routes dailyRewardRoutes{
    {"GET /api/daily_reward/", Access::Player, ListDailyTracks},
    {"GET /api/daily_reward/claim/", Access::Player, ClaimDailyReward},
};

}  // namespace

}  // namespace dezaz::standin
