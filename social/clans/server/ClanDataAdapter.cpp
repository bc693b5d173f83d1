/*
 * Turns the backend's JSON into the feature's own clans, members, tags and prices, and reads the
 * general terms into a ClanTerms that the caller holds. Larger records are put together from
 * smaller ones: a clan gets its tag, members and avatar through the other functions here. The
 * Apply functions fill separate fields of the terms, so none of them undoes the work of another.
 */
#include "social/clans/server/ClanDataAdapter.h"

#include <algorithm>

#include "data/user/profile/ProfileThemeReader.h"
#include "engine/base/Strings.h"

namespace dezaz::social::clans {

namespace {

// In the order of ClanMemberAdditionPolicy.
constexpr std::string_view joinStates[] = {"open", "close", "request_only"};

// The position in joinStates is the enum's value, so "request_only" at index 2 becomes the policy
// of value 2. An unknown word closes the clan rather than opening it.
ClanMemberAdditionPolicy PolicyOf(std::string_view joinState) {
    const auto* found = std::ranges::find(joinStates, joinState);
    if (found == std::end(joinStates)) return ClanMemberAdditionPolicy::CloseToJoinPolicy;
    return static_cast<ClanMemberAdditionPolicy>(found - joinStates);
}

ClanRole CreateClanRole(std::string_view role) {
    if (role == "owner") return ClanRole::Leader;
    return role == "member" ? ClanRole::NormalMember : ClanRole::NoneRole;
}

std::optional<Cost> CreateCost(const JsonNode& cost) {
    // The default of -1 keeps a missing amount apart from a price of 0: the first gives no cost,
    // the second a real one.
    const int amount = cost["amount"].AsInt(-1);
    if (amount < 0) return std::nullopt;
    return Cost{cost["currency"]["name"].AsString(), amount};
}

// The configuration is written by hand, and not always in the same letter case.
const JsonNode& InAnyCase(const JsonNode& object, std::string_view key) {
    // If two keys differ only in case, the first one wins.
    for (const auto& [name, value] : object.Members()) {
        if (EqualsIgnoringCase(name, key)) return value;
    }
    // With no match this gives whatever a plain lookup of the key gives, so that callers can chain
    // a further read onto it.
    return object[key];
}

}  // namespace

ClanPlayer CreatePlayer(const JsonNode& player) {
    // The avatar may be a number or a string; a number is kept as its JSON text, so 12 becomes
    // "12".
    const JsonNode& avatar = player["avatar"]["current"];
    return {player["id"].AsInt(), player["profile_name"].AsString(),
            avatar.IsNumber() ? avatar.Dump() : avatar.AsString(), data::ProfileThemeReader::ReadThemeNameFrom(player),
            player["cup"].AsInt()};
}

Member CreateMember(const JsonNode& entry) {
    return {entry["id"].AsInt(), CreatePlayer(entry["member"]), CreateClanRole(entry["role"].AsString()),
            entry["tag_state"].AsString() != "show"};
}

ClanJoinRequest CreateJoinRequest(const JsonNode& request) {
    return {request["id"].AsInt(), CreatePlayer(request["player"])};
}

ClanTag CreateTag(const JsonNode& tag) {
    Expect(tag["id"].IsInteger(), "The tag has no id");
    // Without this end, DeadlineOf works one out from the general duration once the tag has
    // expired.
    const JsonNode& end = tag["reservation_end"];
    return {tag["id"].AsInt(), tag["tag"].AsString(), DateTime::FromUnixSeconds(tag["expiration"].AsDouble()),
            end.IsNumber() ? std::optional(DateTime::FromUnixSeconds(end.AsDouble())) : std::nullopt};
}

Clan CreateClan(const JsonNode& record) {
    Expect(record["id"].IsInteger(), "The clan has no id");
    Clan clan{.id = record["id"].AsInt(),
              .organizationId = record["clan_id"].AsString(),
              .name = record["name"].AsString(),
              .policy = PolicyOf(record["clan_join_state"].AsString()),
              .avatar = ShownAvatarOf(record["inventory"])};
    // The id is tested first because CreateTag throws without one, and a clan that has no tag
    // would then fail as a whole.
    if (record["tag"]["id"].IsInteger()) clan.tag = CreateTag(record["tag"]);
    for (const JsonNode& entry : record["members"].Items()) clan.members.push_back(CreateMember(entry));
    // In a list row "members" is itself the number: 12 gives a count of 12 and no member entries.
    // In a full record it is an array, and the number of entries read serves as the default. A
    // negative count becomes 0.
    clan.memberCount = std::max(0, record["members"].AsInt(static_cast<int>(clan.members.size())));
    return clan;
}

std::optional<ClanAvatarAsset> CreateClanAsset(const JsonNode& asset) {
    if (!EqualsIgnoringCase(asset["asset_type"].AsString(), "avatar")) return std::nullopt;
    return ClanAvatarAsset{asset["id"].AsInt(), asset["image"].AsString()};
}

ClanAvatarAsset ShownAvatarOf(const JsonNode& inventory) {
    std::optional<ClanAvatarAsset> first;
    for (const JsonNode& entry : inventory.Items()) {
        const auto avatar = CreateClanAsset(entry["asset"]);
        if (avatar && entry["is_selected"].AsBool()) return *avatar;
        // Assets of another kind are empty here and so never count as the first. With avatars 4
        // and 7 and only 7 selected, the line above returns 7; with neither selected, 4 is the
        // answer.
        if (!first) first = avatar;
    }
    return first.value_or(ClanAvatarAsset());
}

std::string_view JoinStateOf(ClanMemberAdditionPolicy policy) {
    return joinStates[static_cast<int>(policy)];
}

// For a link ending in "?size=20&page=3" the pieces are "size=20" and "page=3", and the result is
// 3. A page that is not a number is passed over, and a link without a query gives none.
std::optional<int> ExtractNextPageNumber(std::string_view nextLink) {
    const size_t mark = nextLink.find('?');
    if (mark == std::string_view::npos) return std::nullopt;
    for (const std::string& piece : Split(nextLink.substr(mark + 1), "&")) {
        const std::vector<std::string> sides = Split(piece, "=");
        if (sides.size() != 2 || sides[0] != "page") continue;
        if (const std::optional<int> page = ParseInt(sides[1])) return page;
    }
    return std::nullopt;
}

void ApplyConfiguration(const JsonNode& configuration, ClanTerms& terms) {
    const JsonNode& config = InAnyCase(configuration, "config");
    const auto text = [&](std::string_view key) { return InAnyCase(InAnyCase(config, "info"), key).AsString(); };
    terms.daysBeforeTagExpirationToShowAlarm = InAnyCase(config, "days_before_tag_expiration_to_show_alarm").AsInt();
    // The texts are matched by position, and all are strings, so a swap would still compile: keep
    // the order of the fields in ClanInfoTexts.
    terms.info = {text("submit_tag_info"), text("extend_tag_info"),   text("released_tag_info"),
                  text("cancel_tag_info"), text("request_clan_info"), text("clan_tag_state_info")};
}

void ApplyClanTypes(const JsonNode& clanTypes, ClanTerms& terms) {
    // An empty list leaves the terms as they were; otherwise only the first type counts.
    if (clanTypes.Items().empty()) return;
    const JsonNode& type = clanTypes.Items().front();
    terms.createClanCost = CreateCost(type["create_cost"]);
    terms.editClanNameCost = CreateCost(type["change_name_cost"]);
    terms.maxMemberCount = type["max_member_count"].AsInt();
}

void ApplyTagTypes(const JsonNode& page, ClanTerms& terms) {
    const std::vector<JsonNode>& types = page["results"].Items();
    if (types.empty()) return;
    // The first type's period is taken for tags of every length.
    terms.reacquiringOpportunityDuration = TimeSpan::FromSeconds(types.front()["reliefe_period"].AsDouble());
    for (const JsonNode& type : types) {
        const int letterCount = type["characters_count"].AsInt();
        // LoadTerms caches extensions under one key for two letters and another for three, so a
        // further length would need a change there too.
        if (letterCount != 2 && letterCount != 3) continue;
        // The first type of a given length is kept and later ones are ignored. Its extension stays
        // absent until LoadTerms fills it in.
        terms.tagTypeByLetterCount.try_emplace(letterCount, TagType{type["id"].AsInt(), CreateCost(type["cost"])});
    }
}

// Only the first extension on the page is used. One without a price is still returned, with its
// cost absent.
std::optional<TagExtension> FirstExtensionOf(const JsonNode& page) {
    if (page["results"].Items().empty()) return std::nullopt;
    const JsonNode& first = page["results"].Items().front();
    return TagExtension{first["id"].AsInt(), CreateCost(first["cost"]),
                        TimeSpan::FromSeconds(first["extend_duration"].AsDouble())};
}

}  // namespace dezaz::social::clans
