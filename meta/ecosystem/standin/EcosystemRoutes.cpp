/*
 * Plays the server's side of the ecosystem endpoints for five fixed games. The world keeps three
 * maps: each player's links, each player's waiting rewards, and the owner of every linked id. A
 * first link leaves a reward waiting, listing shows it, and a claim removes it and grants it to
 * the player's holdings. The paths and fields have to match what the client's repository sends and
 * reads.
 */
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "foundation/startup/standin/Configuration.h"
#include "meta/rewards/standin/RewardPackages.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin {

namespace {

// winReward serves both the reply and the grant, so what is shown is also what is paid.
struct SisterGame {
    int id;
    std::string prefix;
    const char *name, *icon, *market;
    double purchasePercentage;
    std::vector<Lot> winReward;
};

// Ids and prefixes must be unique: links look a game up by id, while stored links and rewards are
// keyed by prefix.
const std::vector<SisterGame> sisterGames{
    {1, "MSK", "موشک‌باز", "icons/rocket", "bazaar", 10, {{"coin", 50}, {"gem", 2}}},
    {2, "TAS", "تاس و تخته", "icons/dice", "myket", 7.5, {{"coin", 80}}},
    {3, "GLE", "نبرد قلعه‌ها", "icons/swords", "googleplay", 5, {{"gem", 3}}},
    {4, "FAL", "گوی جادو", "icons/crystal-ball", "", 12, {{"coin", 30}}},
    {5, "SHB", "شبح عمارت قدیمی", "icons/ghost", "bazaar", 8, {{"coin", 40}, {"gem", 1}}},
};

// By prefix: the player's id in that game.
JsonNode& GameLinksOf(World& world, int playerId) {
    return StateOfPlayer(world, "game_links", playerId);
}

// By prefix: {"id", "source_app_id"} of the win that waits there.
JsonNode& CrossRewardsOf(World& world, int playerId) {
    return StateOfPlayer(world, "cross_rewards", playerId);
}

// Package ids are 800 plus the game's id, so 801 to 805 here.
JsonNode WinRewardToWire(const World& world, const SisterGame& game) {
    return {{"trigger_type", "game_win"},
            {"reward_package", PackageToWire(world, 800 + game.id, game.name, game.winReward)}};
}

// A waiting reward is the game's win reward plus its prefix and the stored members, "id" and
// "source_app_id".
JsonNode CrossRewardToWire(const World& world, const SisterGame& game, const JsonNode& waiting) {
    JsonNode reward = WinRewardToWire(world, game);
    reward.Set("source_game_prefix", game.prefix);
    for (const auto& [key, value] : waiting.Members()) reward.Set(key, value);
    return reward;
}

Reply ListSisterGames(World& world, const Request& request) {
    // Linked state and the player's id in each game both come from this one map.
    const JsonNode links = GameLinksOf(world, request.playerId);
    JsonNode games;
    for (const SisterGame& game : sisterGames) {
        const std::string page = "https://store.invalid/details?id=com.velkor." + ToLower(game.prefix);
        games.Add({{"id", game.id},
                   {"priority", game.id},
                   {"game_prefix", game.prefix},
                   {"display_name", game.name},
                   {"download_links", {{"link", page}, {"market_type", game.market}}},
                   {"is_linked", links.Contains(game.prefix)},
                   {"app_id", links[game.prefix]},
                   {"purchase_reward_percentage", game.purchasePercentage},
                   {"config",
                    {{"tooltip", Format("آیدی تو در تنظیمات «{}» نوشته شده است.", game.name)},
                     {"game_icon_url", world.MediaAddress(game.icon)}}},
                   {"rewards", JsonNode::Array({WinRewardToWire(world, game)})}});
    }
    return JsonNode{{"games", games}};
}

// For MSK, "MSK-123" passes, while "MSK-", "MSK-12a" and "TAS-123" fail. The length check is
// needed because a search for a non-digit in nothing also finds none.
bool IsIdOfGame(const std::string& appId, const SisterGame& game) {
    const std::string start = game.prefix + "-";
    return appId.starts_with(start) && appId.size() > start.size() &&
           appId.find_first_not_of("0123456789", start.size()) == std::string::npos;
}

Reply LinkSisterGame(World& world, const Request& request) {
    const auto* game =
        FindIf(sisterGames, [&](const auto& each) { return each.id == request.body["target_game"].AsInt(); });
    const std::string appId = Trim(request.body["target_app_id"].AsString());
    // The game is tested before it is dereferenced. An unknown game and a malformed id get the
    // same 404.
    Require(game && IsIdOfGame(appId, *game), 404, "app_id_not_found", "این آیدی پیدا نشد.");
    JsonNode& owners = world.State("game_link_owners");
    // An id without an owner defaults to the asking player and passes, as does one that this
    // player already holds. Only another player's id gives 409.
    Require(owners[appId].AsInt(request.playerId) == request.playerId, 409, "app_id_taken",
            "این آیدی به حساب دیگری لینک شده است.");

    JsonNode& links = GameLinksOf(world, request.playerId);
    // Has to be read before the link is set below, or no link would ever count as the first.
    const bool isFirst = !links.Contains(game->prefix);
    // Frees the id linked before: going from MSK-1 to MSK-2 lets someone else take MSK-1. It comes
    // before the new owner is set, so that linking the same id again does not erase its owner.
    owners.Remove(links[game->prefix].AsString());
    owners.Set(appId, request.playerId);
    links.Set(game->prefix, appId);
    // Nobody plays the other games here, so a first link counts as a win.
    if (isFirst) {
        // Changing to another id later is not a first link, so it earns no second reward.
        const JsonNode win{{"id", world.NextId("cross_reward")}, {"source_app_id", appId}};
        CrossRewardsOf(world, request.playerId).Set(game->prefix, win);
    }
    return JsonNode{{"target_app_id", appId}, {"target_game_prefix", game->prefix}, {"is_first_time_link", isFirst}};
}

Reply ListCrossRewards(World& world, const Request& request) {
    JsonNode reply, names;
    for (const SisterGame& game : sisterGames) {
        // Names are listed for every game, but a prefix gets its own array only if a reward waits
        // there.
        names.Set(game.prefix, game.name);
        if (const JsonNode* waiting = CrossRewardsOf(world, request.playerId).Find(game.prefix))
            reply.Set(game.prefix, JsonNode::Array({CrossRewardToWire(world, game, *waiting)}));
    }
    reply.Set("prefix_to_name_mapping", names);
    return reply;
}

// Without a prefix, those of all games.
JsonNode PayCrossRewards(World& world, int playerId, const std::optional<std::string>& prefix) {
    // Starts as an array, so that a claim with nothing waiting answers [] and not an error.
    JsonNode paid = JsonNode::Array();
    for (const SisterGame& game : sisterGames) {
        JsonNode& waiting = CrossRewardsOf(world, playerId);
        if (!waiting.Contains(game.prefix) || (prefix && *prefix != game.prefix)) continue;
        // Built before the removal, since it reads the waiting entry.
        paid.Add(CrossRewardToWire(world, game, waiting[game.prefix]));
        // Removed together with the grant, so a repeated claim pays nothing more.
        waiting.Remove(game.prefix);
        world.holdings.Grant(playerId, game.winReward);
    }
    return paid;
}

Reply ClaimAllCrossRewards(World& world, const Request& request) {
    return PayCrossRewards(world, request.playerId, std::nullopt);
}

Reply ClaimCrossRewardsOfGame(World& world, const Request& request) {
    // A prefix that matches no game also gives an empty array.
    return PayCrossRewards(world, request.playerId, request.body["source_game_prefix"].AsString());
}

// The feature reports itself active only in a world with samples.
const ConfigurationEntry ecosystemEntry("Omvexa_feature_activation",
                                        [](World& world) -> JsonNode { return {{"is_active", world.HasSamples()}}; });

const Routes ecosystemRoutes{
    {"GET /api/inter_app/ecosystem/", Access::Player, ListSisterGames},
    {"POST /api/inter_app/identity/link/", Access::Player, LinkSisterGame},
    {"GET /api/inter_app/cross_reward/pending/", Access::Player, ListCrossRewards},
    {"POST /api/inter_app/cross_reward/claim-all/", Access::Player, ClaimAllCrossRewards},
    {"POST /api/inter_app/cross_reward/claim/", Access::Player, ClaimCrossRewardsOfGame},
};

}  // namespace

}  // namespace dezaz::standin
