/*
 * Keeps the backend's clans and released tags as JSON in the world's state. No timer runs for
 * tags: AllClans, and ClanOf through it, first expires or releases those whose time is up, so
 * reading can change the state. Profiles hold a copy of the worn tag, which UpdateProfiles writes
 * again after changes to tags or members. AddNotice stores an event and then calls the listeners,
 * so the change itself has to be made before it.
 */
#include "social/clans/standin/ClanBook.h"

#include "standin/backend/RouteHelpers.h"

namespace dezaz::standin::clans {

namespace {

// Far apart, so that a client that mixes two kinds of ids up is refused.
constexpr int firstMembershipId = 30000, firstRequestId = 50000, firstTagId = 70000;

// A static inside the function exists from the first call on, which matters because listeners
// register from constructors at file scope, and their order across source files is not fixed.
std::vector<NoticeListener::Hear>& NoticeListeners() {
    static std::vector<NoticeListener::Hear> listeners;
    return listeners;
}

JsonNode& ShelfOf(World& world, std::string_view name) {
    JsonNode& state = world.State("clans");
    // Both at once: adding one later would move the other.
    if (state.Size() == 0) state = {{"clans", JsonNode::Object()}, {"released_tags", JsonNode::Object()}};
    return Child(state, name);
}

// The tag passes two marks: at its expiration it stops being worn, and 604800 seconds later it
// leaves the clan. A clan first looked at eight days after the end goes through both in one call.
void AgeTag(World& world, JsonNode& clan) {
    if (clan["tag"].IsNull()) return;
    const std::int64_t overdue = world.Now().ToUnixSeconds() - clan["tag"]["expiration"].AsLong();
    if (overdue >= 0 && !clan["tag"]["has_expired"].AsBool()) {
        // Set before UpdateProfiles, which reads it. It also keeps the notice from being added
        // again on the next look.
        Child(clan, "tag").Set("has_expired", true);
        UpdateProfiles(world, clan);
        AddNotice(world, clan, "tag_expired", 0);
    }
    if (overdue >= tagGraceSeconds) ReleaseTag(world, clan);
}

// Members and requests are keyed by their own ids, so finding a player means going through the
// entries. Null when he has none.
const JsonNode* EntryOfPlayer(const JsonNode& entries, int playerId) {
    for (const auto& [id, entry] : entries.Members()) {
        if (entry["player"].AsInt() == playerId) return &entry;
    }
    return nullptr;
}

void RemoveEntryOfPlayer(JsonNode& entries, int playerId) {
    if (const JsonNode* entry = EntryOfPlayer(entries, playerId)) entries.Remove((*entry)["id"].Dump());
}

}  // namespace

NoticeListener::NoticeListener(Hear hear) {
    NoticeListeners().push_back(hear);
}

JsonNode& AllClans(World& world) {
    JsonNode& clans = ShelfOf(world, "clans");
    // The loop's clan is const, hence the second lookup. Ageing changes what is in a clan but not
    // the set of clans, so the loop can go on.
    for (const auto& [id, clan] : clans.Members()) AgeTag(world, *clans.Find(id));
    return clans;
}

JsonNode* ClanOf(World& world, int playerId) {
    JsonNode& clans = AllClans(world);
    for (const auto& [id, clan] : clans.Members()) {
        if (MembershipIn(clan, playerId)) return clans.Find(id);
    }
    return nullptr;
}

const JsonNode* MembershipIn(const JsonNode& clan, int playerId) {
    return EntryOfPlayer(clan["members"], playerId);
}

bool IsFull(const JsonNode& clan) {
    return static_cast<int>(clan["members"].Size()) >= memberLimit;
}

// With id 7 the clan is kept under "7" and shows "C1007" to players. It goes into the book first,
// as AddMember works on a stored clan.
JsonNode& FoundClan(World& world, int ownerId, const std::string& name, const std::string& joinState) {
    const int id = world.NextId("clan");
    JsonNode& clan = AllClans(world).Set(ToText(id), {{"id", id},
                                                      {"name", name},
                                                      {"clan_id", Format("C{}", 1000 + id)},
                                                      {"clan_join_state", joinState},
                                                      {"avatar", 1},
                                                      {"tag", nullptr},
                                                      {"members", JsonNode::Object()},
                                                      {"requests", JsonNode::Object()},
                                                      {"notices", JsonNode::Array()}});
    AddMember(world, clan, ownerId, "owner");
    return clan;
}

void Disband(World& world, JsonNode& clan) {
    // Done while the members are still listed, since this is what clears the tag from their
    // profiles.
    if (!clan["tag"].IsNull()) ReleaseTag(world, clan);
    AllClans(world).Remove(clan["id"].Dump());
}

// Checks neither the member limit nor whether the player is in a clan already; callers do that
// first.
JsonNode& AddMember(World& world, JsonNode& clan, int playerId, std::string_view role) {
    JsonNode& clans = AllClans(world);
    for (const auto& [id, other] : clans.Members()) RemoveEntryOfPlayer(Child(*clans.Find(id), "requests"), playerId);
    const int id = firstMembershipId + world.NextId("clan_membership");
    JsonNode& member = Child(clan, "members")
                           .Set(ToText(id), {{"id", id}, {"player", playerId}, {"role", role}, {"tag_state", "show"}});
    UpdateProfiles(world, clan);
    return member;
}

void RemoveMember(World& world, JsonNode& clan, int playerId) {
    RemoveEntryOfPlayer(Child(clan, "members"), playerId);
    // He is no longer among the members, so UpdateProfiles would pass him by.
    world.players.Get(playerId).Set("clan", nullptr);
}

void AddJoinRequest(World& world, JsonNode& clan, int playerId) {
    // Asking again keeps the first request and its id.
    if (EntryOfPlayer(clan["requests"], playerId)) return;
    const int id = firstRequestId + world.NextId("clan_request");
    Child(clan, "requests").Set(ToText(id), {{"id", id}, {"player", playerId}});
}

JsonNode& ReleasedTags(World& world) {
    return ShelfOf(world, "released_tags");
}

// Replaces a tag without releasing it, so the clan should have none. The new one is complete only
// after SetTagExpiration.
void GiveTag(World& world, JsonNode& clan, const std::string& letters, int seconds) {
    ReleasedTags(world).Remove(letters);
    clan.Set("tag", {{"id", firstTagId + world.NextId("clan_tag")}, {"tag", letters}});
    SetTagExpiration(world, clan, world.Now().ToUnixSeconds() + seconds);
}

void SetTagExpiration(World& world, JsonNode& clan, std::int64_t unixSeconds) {
    Child(clan, "tag").Set("expiration", unixSeconds);
    Child(clan, "tag").Set("has_expired", false);
    UpdateProfiles(world, clan);
}

void ReleaseTag(World& world, JsonNode& clan) {
    // Before the tag is cleared, because letters and id are read from it.
    ReleasedTags(world).Set(clan["tag"]["tag"].AsString(), clan["tag"]["id"]);
    clan.Set("tag", nullptr);
    UpdateProfiles(world, clan);
}

// A member whose tag is hidden, or whose clan has no tag or an expired one, gets null, even though
// he is still in the clan.
void UpdateProfiles(World& world, const JsonNode& clan) {
    const bool isWorn = !clan["tag"].IsNull() && !clan["tag"]["has_expired"].AsBool();
    for (const auto& [id, member] : clan["members"].Members()) {
        const JsonNode worn{{"tag", clan["tag"]["tag"]}, {"id", clan["id"]}, {"role", member["role"]}};
        const bool isShown = isWorn && member["tag_state"].AsString() == "show";
        world.players.Get(member["player"].AsInt()).Set("clan", isShown ? worn : JsonNode());
    }
}

void AddNotice(World& world, JsonNode& clan, std::string_view type, int initiatorId, int targetId, JsonNode metadata) {
    const JsonNode notice{{"id", world.NextId("clan_notice")}, {"notification_type", type},
                          {"initiator", initiatorId},          {"target", targetId},
                          {"metadata", std::move(metadata)},   {"created_time", world.Now().ToUnixSeconds()}};
    Child(clan, "notices").Add(notice);
    for (const NoticeListener::Hear hear : NoticeListeners()) hear(world, clan, notice);
}

}  // namespace dezaz::standin::clans
