/*
 * Asks the backend for one page of running matches and turns the reply into items for the list.
 * The kind of match chooses the first page's path and, when the reply arrives, whether its matches
 * are read as those of groups. Later pages come by path, which PathOfPage cuts out of the address
 * in the reply.
 */
#include "meta/spectating/RevuzUvGetMatchsRequest.h"

#include <cmath>

#include "engine/base/StableSort.h"
#include "server/support/Utility.h"

namespace dezaz::meta {

using server::GetInt;
using server::GetString;

namespace {

std::string FirstPagePath(revuzUvApiType matchType) {
    // Indexed by the enum's value, so the order here must follow revuzUvApiType; Null has no path.
    constexpr const char* paths[] = {"", "/api/match/tv/top_games/", "/api/match/tv/most_recent/",
                                     "/api/match/tv/group/top_games/", "/api/match/tv/group/most_recent/"};
    return paths[static_cast<int>(matchType)];
}

PlayerInfo ReadWatchedPlayer(const JsonNode& node) {
    return {GetString(node, "profile_name"), GetInt(node, "cup"), GetString(node["avatar"], "current"),
            GetInt(node, "xp"), GetInt(node, "id")};
}

void ReadWatchedPlayers(const JsonNode& players, RevuzUvItemDto& match) {
    for (const JsonNode& node : players.Items()) {
        const PlayerInfo player = ReadWatchedPlayer(node);
        // The special player has a place of his own, so he is left out of both the players and
        // TotalCup.
        if (match.SpecialPlayer && match.SpecialPlayer->UserId == player.UserId) continue;
        match.Players.push_back(player);
        match.TotalCup += player.CupAmount;
    }
    // Sorted and cut only after the loop, so TotalCup also counts the players who are not shown.
    // Equal Xp keeps the reply's order.
    StableSort(match.Players, std::greater(), &PlayerInfo::Xp);
    match.Players.resize(std::min(match.Players.size(), RevuzUvItemDto::shownPlayers));
}

RevuzUvItemDto ReadWatchedMatch(const JsonNode& node, bool isGroup, DateTime now) {
    RevuzUvItemDto match{.Spectators = GetInt(node, "spectators"), .GameId = GetString(node, "uuid")};
    if (const JsonNode& special = node[isGroup ? "owner" : "god"]; special.IsObject())
        match.SpecialPlayer = ReadWatchedPlayer(special);
    // Has to come after SpecialPlayer is set, which the reading of the players compares with.
    ReadWatchedPlayers(node["players"], match);
    // Rounds to the nearest minute, so 100 seconds give 2. A start in the future gives 0, as does
    // a missing one.
    if (const double start = server::GetDouble(node, "start_time"); start > 0)
        match.Time = std::llrint(std::max(now.ToUnixSeconds() - start, 0.0) / 60);
    if (isGroup) {
        const JsonNode& group = node["group"];
        match.GameType = RevuzUvGameType::Group;
        match.GroupXp = GetInt(group, "xp");
        match.GroupName = GetString(group, "name");
        match.GroupAvatar = GetString(group["image"], "current");
    } else {
        match.GameType = match.SpecialPlayer ? RevuzUvGameType::God : RevuzUvGameType::Random;
        match.MinimumOld = GetInt(node, "age_range");
    }
    return match;
}

}  // namespace

RevuzUvGetMatchsResponse::RevuzUvGetMatchsResponse(const JsonNode& reply, revuzUvApiType matchType, DateTime now)
    : Next(reply["next"].AsString()) {
    const bool isGroup = matchType == revuzUvApiType::Group_Top || matchType == revuzUvApiType::Group_Recent;
    for (const JsonNode& node : reply["results"].Items()) Items.push_back(ReadWatchedMatch(node, isGroup, now));
}

std::string PathOfPage(const std::string& address, const std::string& baseUrl) {
    const auto plain = [](const std::string& url) { return url.starts_with("https:") ? "http" + url.substr(5) : url; };
    const std::string page = plain(address), base = plain(baseUrl);
    // The slash makes the host match as a whole, so one whose name merely begins like the
    // backend's yields nothing. The base must therefore come without a slash at its end; the path
    // keeps its leading one.
    return page.starts_with(base + "/") ? page.substr(base.size()) : "";
}

RevuzUvGetMatchsRequest::RevuzUvGetMatchsRequest(revuzUvApiType matchType, const std::string& pagePath)
    : GeneralPurposeMainServerRequest(Get(pagePath.empty() ? FirstPagePath(matchType) : pagePath)),
      matchType_(matchType) {}

void RevuzUvGetMatchsRequest::ManageSucceedResponse(const JsonNode& node) {
    OnSucceed(RevuzUvGetMatchsResponse(node, matchType_, server::Utility::GetDateTimeUtc()));
}

}  // namespace dezaz::meta
