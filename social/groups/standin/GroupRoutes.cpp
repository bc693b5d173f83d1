/*
 * Answers requests about a group as a whole: listing, founding, showing, deleting, searching and
 * changing settings, along with the tables of types and levels. Groups are read from GroupBook and
 * sent through WireGroup for the caller, so the same group can look different to a member and an
 * outsider. Handlers that cost gems or coins make the payment their last check, so that a refused
 * request takes nothing.
 */
#include "engine/base/Strings.h"
#include "social/groups/standin/GroupBook.h"
#include "social/groups/standin/GroupWire.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin {

namespace {

void DemandGroupName(const std::string& name) {
    // Bytes, so about 100 Persian letters in UTF-8.
    constexpr std::size_t mostBytes = 200;
    Demand(!IsBlank(name) && name.size() <= mostBytes, 400, "invalid", "نام گروه معتبر نیست.");
}

Reply ListOwnGroups(World& world, const Request& request) {
    JsonNode list = JsonNode::Array();
    for (const auto& [id, group] : GroupBook(world).All().Members()) {
        if (group["members"].Contains(ToText(request.playerId))) list.Add(WireGroup(world, group, request.playerId));
    }
    return list;
}

Reply CreateGroup(World& world, const Request& request) {
    const JsonNode& body = request.body;
    // Unreadable text gives 0, which the range of 1 to 4 below refuses.
    const int avatar = ParseInt(body["avatar_id"].AsString()).value_or(0);
    DemandGroupName(body["name"].AsString());
    Demand(avatar >= 1 && avatar <= startingGroupAvatars, 400, "invalid", "آواتار گروه معتبر نیست.");
    Demand(world.holdings.Spend(request.playerId, {{"gem", groupCreationGems}}), 402, "not_enough_credits",
           "برای ساخت گروه الماس کافی ندارید.");
    GroupBook book(world);
    const int id = book.Found(request.playerId, body["name"].AsString(), body["info"].AsString(), avatar);
    // The gems are spent by now, so the caller's own id and unknown players are skipped without
    // refusing the request.
    for (const JsonNode& invited : body["player_ids"].Items()) {
        if (invited.AsInt() != request.playerId && world.players.Find(invited.AsInt()))
            book.Invite(id, request.playerId, invited.AsInt());
    }
    return WireGroup(world, book.Get(id), request.playerId);
}

Reply ShowGroup(World& world, const Request& request) {
    return WireGroup(world, GroupBook(world).Get(request.NumberParameter("id")), request.playerId);
}

Reply DeleteGroup(World& world, const Request& request) {
    GroupBook book(world);
    // Called for its check of the role alone; the group it returns isn't needed, but the call has
    // to come before Delete.
    book.GetAs(GroupRole::Owner, request.NumberParameter("id"), request.playerId);
    book.Delete(request.NumberParameter("id"));
    return {};
}

Reply SearchGroups(World& world, const Request& request) {
    const std::string wanted = ToLower(Trim(request.Query("name")));
    // A search for "G-12" becomes "g-12" and matches only the group whose id is 12. When no number
    // can be read after "g-", the text is looked for in names.
    const std::optional<int> number = wanted.starts_with("g-") ? ParseInt(wanted.substr(2)) : std::nullopt;
    JsonNode results = JsonNode::Array();
    for (const auto& [id, group] : GroupBook(world).All().Members()) {
        const bool matches = number ? id == ToText(*number) : Contains(ToLower(group["name"].AsString()), wanted);
        if (matches && group["is_searchable"].AsBool()) results.Add(WireGroup(world, group, request.playerId));
    }
    return JsonNode{{"results", results}};
}

// The client sends an asset's id, and the group keeps the picture's number: banner 304 is stored
// as 4, and WireGroup adds 300 again. Comparing the hundreds keeps an owned avatar such as 104
// from being stored as banner -196.
void ChoosePicture(JsonNode& group, const JsonNode& body, const char* key, int firstAsset) {
    if (!body.Contains(key)) return;
    const int asset = body[key].AsInt();
    Demand(OwnsAsset(group, asset) && asset / 100 == firstAsset / 100, 403, "not_owned", "گروه این تصویر را ندارد.");
    group.Set(key, asset - firstAsset);
}

Reply UpdateGroupSettings(World& world, const Request& request) {
    JsonNode& group = GroupBook(world).GetAs(GroupRole::Admin, request.NumberParameter("id"), request.playerId);
    // A refusal must leave the group as it was.
    JsonNode changed = group;
    // Other keys of the body are ignored here, so xp or gems can't be set by a request.
    for (const char* key : {"name", "info", "is_searchable", "hide_members", "minimum_cup", "join_member_state"}) {
        if (request.body.Contains(key)) changed.Set(key, request.body[key]);
    }
    ChoosePicture(changed, request.body, "image", groupAvatarAssets);
    ChoosePicture(changed, request.body, "banner", groupBannerAssets);
    DemandGroupName(changed["name"].AsString());
    const std::string& policy = changed["join_member_state"].AsString();
    Demand(policy == "open" || policy == "close" || policy == "request_only", 400, "invalid", "نوع گروه معتبر نیست.");
    // An unchanged name short-circuits the payment. Spend has to stay the last check, since a
    // refusal after it would keep the coins.
    Demand(changed["name"] == group["name"] || world.holdings.Spend(request.playerId, {{"coin", groupRenamingCoins}}),
           402, "not_enough_credits", "برای تغییر نام سکه کافی ندارید.");
    group = changed;
    return WireGroup(world, group, request.playerId);
}

Reply ListGroupTypes(World&, const Request&) {
    return JsonNode::Array({WireGroupType()});
}

// The ladder is a template argument, so one body serves group and member levels as two plain
// handlers.
template <const auto& ladder>
Reply ListLevels(World& world, const Request& request) {
    std::vector<JsonNode> levels;
    for (int position = 0; position < std::ssize(ladder); ++position)
        levels.push_back(WireLevel(world, ladder, position));
    return PageOf(world, request, levels, 5);
}

Reply ShowLevelsConfiguration(World&, const Request&) {
    JsonNode configuration;
    for (const auto& [option, level] :
         {std::pair("is_searchable", searchableLevel), std::pair("member_hide", hiddenMembersLevel),
          std::pair("nickname", nicknameLevel)}) {
        // For the nickname option this gives threshold 300 and level 2; the level is the position
        // from 0, while WireLevel's id counts from 1.
        configuration.Set(Format("{}_option_on_threshold", option), groupLevels[level].threshold);
        configuration.Set(Format("{}_option_on_level", option), level);
    }
    return configuration;
}

const Routes groupRoutes{
    {"GET /api/social/group/", Access::Player, ListOwnGroups},
    {"POST /api/social/group/", Access::Player, CreateGroup},
    {"GET /api/social/group/{id}/", Access::Player, ShowGroup},
    {"DELETE /api/social/group/{id}/", Access::Player, DeleteGroup},
    {"GET /api/social/group/search/", Access::Player, SearchGroups},
    {"POST /api/social/group/{id}/update_settings/", Access::Player, UpdateGroupSettings},
    {"GET /api/social/group/types/", Access::Player, ListGroupTypes},
    {"GET /api/social/group/level/", Access::Player, ListLevels<groupLevels>},
    {"GET /api/social/group_member/level/", Access::Player, ListLevels<memberLevels>},
    {"GET /api/social/group/level/configuration/", Access::Player, ShowLevelsConfiguration},
};

}  // namespace

}  // namespace dezaz::standin
