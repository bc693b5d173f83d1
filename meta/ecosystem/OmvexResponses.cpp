/*
 * Turns the ecosystem server's JSON replies into plain records. Each response type does its
 * parsing in its constructor, after which the caller reads the public field. Games, pending
 * rewards and claimed rewards share the same helpers for the trigger and the package, so a change
 * there affects all of them.
 */
#include "meta/ecosystem/OmvexResponses.h"

#include "engine/base/Error.h"
#include "engine/base/StableSort.h"
#include "engine/base/Strings.h"
#include "engine/json/JsonNode.h"

namespace dezaz::meta::ecosystem {

namespace {

// This member sits among the reward lists of the pending reply but maps game prefixes to names.
constexpr char gameNamesKey[] = "prefix_to_name_mapping";

// Any word other than "game_win" counts as a purchase.
RewardTrigger TriggerOf(const JsonNode& reward) {
    return reward["trigger_type"].AsString() == "game_win" ? RewardTrigger::GameWin : RewardTrigger::Purchase;
}

RewardPackage PackageOf(const JsonNode& reward) {
    const JsonNode& node = reward["reward_package"];
    RewardPackage package{node["id"].AsInt(), node["name"].AsString(), node["image_url"].AsString(), {}};
    for (const JsonNode& item : node["items"].Items()) {
        const JsonNode& currency = item["currency"];
        package.Items.push_back({item["name"].AsString(), currency["name"].AsString(), item["amount"].AsInt(),
                                 currency["image_url"].AsString()});
    }
    return package;
}

// Prefers the member "link" and otherwise takes the first member with a text. The market_type is
// passed over because it names the market and is no link. The result is empty if nothing fits.
std::string InstallLink(const JsonNode& links) {
    if (!links["link"].AsString().empty()) return links["link"].AsString();
    for (const auto& [key, link] : links.Members()) {
        if (key != "market_type" && !link.AsString().empty()) return link.AsString();
    }
    return {};
}

std::string PackageNameIn(std::string link) {
    constexpr std::string_view marker = "id=";
    // The search runs on a lower-case copy, so "ID=" matches too, while the name keeps its own
    // case: "details?id=com.Some.Game&hl=fa" gives "com.Some.Game".
    if (const size_t found = ToLower(link).find(marker); found != std::string::npos) {
        link.erase(0, found + marker.size());
        return link.substr(0, link.find_first_of("&#"));
    }
    // Without a marker the last path part is the name. The query goes first, so that slashes
    // before it end up last and can be trimmed: "app/com.some.game/?l=fa" gives "com.some.game".
    link = link.substr(0, link.find_first_of("?#"));
    while (link.ends_with('/')) link.pop_back();
    return Split(link, "/").back();
}

Game ReadGame(const JsonNode& node) {
    Game game;
    game.Id = node["id"].AsInt();
    game.Prefix = node["game_prefix"].AsString();
    game.DisplayName = node["display_name"].AsString();
    game.PackageName = PackageNameIn(InstallLink(node["download_links"]));
    game.IconUrl = node["config"]["game_icon_url"].AsString();
    game.IsLinked = node["is_linked"].AsBool();
    game.LinkedAppId = node["app_id"].AsString();
    game.PurchaseRewardPercentage = static_cast<float>(node["purchase_reward_percentage"].AsDouble());
    for (const JsonNode& reward : node["rewards"].Items())
        game.Rewards.push_back({TriggerOf(reward), PackageOf(reward)});
    game.Priority = node["priority"].AsInt();
    game.Tooltip = node["config"]["tooltip"].AsString();
    game.MarketType = node["download_links"]["market_type"].AsString();
    return game;
}

}  // namespace

EcosystemResponse::EcosystemResponse(const JsonNode& reply) {
    for (const JsonNode& game : reply["games"].Items()) Games.push_back(ReadGame(game));
    // The lowest priority number comes first, and games with equal numbers keep the order of the
    // reply.
    StableSort(Games, std::less(), [](const Game& game) { return game.Priority; });
}

// The values are matched by position, so they must follow the field order of LinkResult.
LinkResponse::LinkResponse(const JsonNode& reply)
    : Result{reply["target_app_id"].AsString(), reply["target_game_prefix"].AsString(),
             reply["is_first_time_link"].AsBool()} {}

PendingRewardsResponse::PendingRewardsResponse(const JsonNode& reply) {
    Expect(reply.IsObject(), "The pending rewards are no object");
    for (const auto& [source, rewards] : reply.Members()) {
        if (source == gameNamesKey) continue;
        for (const JsonNode& reward : rewards.Items()) {
            // A reward without its own prefix is looked up under the member that lists it, and a
            // prefix without a mapped name is shown as the name itself.
            const std::string key = reward["source_game_prefix"].AsString(source);
            Rewards.push_back({reward["id"].AsInt(), reward["source_game_prefix"].AsString(),
                               reply[gameNamesKey][key].AsString(key), reward["source_app_id"].AsString(),
                               TriggerOf(reward), PackageOf(reward)});
        }
    }
}

// Claimed rewards come as one flat list, not grouped by source like the pending ones.
ClaimResponse::ClaimResponse(const JsonNode& reply) {
    for (const JsonNode& reward : reply.Items())
        Rewards.push_back(
            {reward["id"].AsInt(), reward["source_game_prefix"].AsString(), TriggerOf(reward), PackageOf(reward)});
}

}  // namespace dezaz::meta::ecosystem
