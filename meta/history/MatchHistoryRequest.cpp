/*
 * Reduces the server's match history to the local player's view. The constructor looks for that
 * player in each result and passes the entry on with the match facts, and the player's own won
 * flag then decides between the winner's and the loser's figures.
 */
#include "meta/history/MatchHistoryRequest.h"

#include "classic/model/Enums.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/loop/Time.h"

namespace dezaz::meta {

using server::GetInt;

namespace {

// "items" comes as one item or as a list of them.
int CoinsOfPackage(const JsonNode& package) {
    const JsonNode& items = package["items"];
    const JsonNode* coins = FindIf(items.Items(), [](const JsonNode& item) {
        // An item that names no currency counts as coins.
        return EqualsIgnoringCase(item["currency"]["name"].AsString("coin"), "coin");
    });
    // When no element matches, the amount is read from items itself, which covers the single item.
    return GetInt(coins ? *coins : items, "amount");
}

// Accepts a number or its text; null gives 0, not unreadable.
int NumberOr(const JsonNode& value, int unreadable) {
    return value.IsNull() ? 0 : ParseInt(value.AsString()).value_or(value.AsInt(unreadable));
}

MatchHistoryResponse ReadPlayedMatch(const JsonNode& match, const JsonNode& me) {
    const JsonNode& type = match["match_type"];
    const bool won = server::GetBoolean(me, "won");
    // A win adds the entry cost to the package, so 60 with a cost of 40 gives 100. The 64-bit sum
    // cannot overflow on two int amounts.
    const std::int64_t coins =
        won ? std::int64_t{CoinsOfPackage(type["winner_package"])} + GetInt(type["entry_cost"], "amount")
            : CoinsOfPackage(type["loser_package"]);
    // end_time is in Unix seconds, so the offset makes it a clock reading: 12:00 UTC at +3:30
    // becomes 15:30.
    return {.startTime = server::GetDateTime(match, "start_time"),
            .endTime = DateTime::FromUnixSeconds(server::GetDouble(match, "end_time")) + Time::LocalOffset(),
            .cup = GetInt(type, won ? "win_cup" : "lose_cup"),
            .coin = static_cast<int>(coins),
            .won = won,
            .role = NumberOr(me["role"], static_cast<int>(classic::RoleList::Default)),
            .avatar = NumberOr(me["avatar"]["current"], 0),
            .profile_name = server::GetString(me, "profile_name")};
}

}  // namespace

MatchHistoryResponseData::MatchHistoryResponseData(const JsonNode& list) {
    const auto isMe = [](const JsonNode& player) {
        return player["uuid"].AsString() == data::Field<data::UUID>().value;
    };
    for (const JsonNode& entry : list.Items()) {
        const JsonNode& result = entry["result"];
        if (const JsonNode* me = FindIf(result["players"].Items(), isMe))
            matchHistories.push_back(ReadPlayedMatch(result["match"], *me));
    }
}

}  // namespace dezaz::meta
