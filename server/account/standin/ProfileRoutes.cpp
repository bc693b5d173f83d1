// Reading and editing profiles.
#include <algorithm>

#include "engine/base/Strings.h"
#include "engine/base/Utf8.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

constexpr int renamingCost = 1000;
constexpr size_t longestProfileName = 16;

Reply ReadProfile(World& world, const Request& request) {
    const int id = request.NumberParameter("id");
    if (!world.players.Find(id)) return Reply::NotFound();
    return id == request.playerId ? world.players.OwnProfile(id) : world.players.PublicProfile(id);
}

// The handler is a template argument, so each wrapped version is itself a plain function that fits
// the route table. Once the id in the path is known to be the caller's, the handlers work with
// request.playerId alone.
template <Reply (*handler)(World&, const Request&)>
Reply OnlyHisOwn(World& world, const Request& request) {
    if (request.NumberParameter("id") != request.playerId) return Reply::Refusal(403, "permission_denied");
    return handler(world, request);
}

// Length is counted in UTF-16 units, not bytes or visible characters: an emoji outside the basic
// plane takes two, so eight of them fill the limit of 16.
void RequireSoundName(const std::string& name) {
    // The byte must be unsigned. Where char is signed, the bytes of non-ASCII letters are negative
    // and would pass for control characters.
    const bool hasControls = std::ranges::any_of(name, [](unsigned char byte) { return byte < ' '; });
    Require(!IsBlank(name) && Utf16Length(name) <= longestProfileName && !hasControls, 400, "invalid",
            "profile_name is not valid.");
}

// The avatar must exist as a currency named "avatar_" plus its id, even when its number falls
// within the free range. Beyond that range the player must hold at least one.
bool OwnsAvatar(World& world, int id, const std::string& avatar) {
    const Currency* currency = FindCurrency("avatar_" + avatar);
    return currency && (ParseInt(avatar) <= freeAvatarCount || world.holdings.Amount(id, currency->name) > 0);
}

// The first name that a player chooses is free.
int RenamingCost(World& world, int id) {
    return world.State("renamed").Contains(ToText(id)) ? renamingCost : 0;
}

Reply UpdateProfile(World& world, const Request& request) {
    // A copy, on purpose: the edits and checks below work on it, and it replaces the stored
    // profile only at the end, so a refused update changes nothing. Members outside the list are
    // ignored without an error.
    JsonNode player = world.players.Get(request.playerId);
    for (const char* member :
         {"profile_name", "avatar", "frame", "nameplate", "age_range", "is_searchable", "visible_name_theme"}) {
        const JsonNode* value = request.body.Find(member);
        if (!value) continue;
        // A member keeps its kind, which the later reads of the name as text and of the avatar's
        // "current" rely on.
        if (value->GetKind() != player[member].GetKind())
            return Reply::Refusal(400, "invalid", Format("{} has the wrong type.", member));
        player.Set(member, *value);
    }
    const JsonNode& before = world.players.Get(request.playerId);
    // Name and avatar are checked only if they differ from the stored ones, so a client may send
    // back its whole profile without being refused over a value it already had.
    if (player["profile_name"] != before["profile_name"]) {
        RequireSoundName(player["profile_name"].AsString());
        Require(RenamingCost(world, request.playerId) == 0, 403, "permission_denied", "A further name has its price.");
    }
    if (player["avatar"] != before["avatar"]) {
        Require(OwnsAvatar(world, request.playerId, player["avatar"]["current"].AsString()), 403, "permission_denied",
                "The avatar is not yours.");
    }
    world.players.Get(request.playerId) = std::move(player);
    return world.players.OwnProfile(request.playerId);
}

Reply ReadRenamingCost(World& world, const Request& request) {
    return JsonNode{{"amount", RenamingCost(world, request.playerId)}};
}

Reply RenamePlayer(World& world, const Request& request) {
    const int id = request.playerId;
    const std::string& name = request.body["profile_name"].AsString();
    RequireSoundName(name);
    if (world.players.Get(id)["profile_name"] != name) {
        // The price is taken before the name changes, so a player who cannot pay keeps his old
        // name. The first renaming adds 0 coins and is then recorded in "renamed", which makes the
        // next one cost 1000. Sending the present name again costs nothing and uses up nothing.
        if (!world.players.AddCurrency(id, "coin", -RenamingCost(world, id)))
            return Reply::Refusal(402, "not_enough_credits");
        world.players.Get(id).Set("profile_name", name);
        world.State("renamed").Set(ToText(id), true);
    }
    return world.players.OwnProfile(id);
}

// Accepts the request without reading or storing any of it.
Reply Acknowledge(World&, const Request&) {
    return {};
}

const Routes profileRoutes{
    {"GET /api/player/{id}/", Access::Player, ReadProfile},
    {"POST /api/player/{id}/update/", Access::Player, OnlyHisOwn<UpdateProfile>},
    {"GET /api/player/{id}/change/profile_name/", Access::Player, OnlyHisOwn<ReadRenamingCost>},
    {"POST /api/player/{id}/change/profile_name/", Access::Player, OnlyHisOwn<RenamePlayer>},
    {"POST /api/player/set_market/", Access::Player, Acknowledge},
    {"POST /api/fcm/", Access::Player, Acknowledge},
};

}  // namespace
}  // namespace dezaz::standin
