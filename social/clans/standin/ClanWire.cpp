/*
 * Turns stored clan records into the JSON that clients read. The records hold player numbers, an
 * emblem number and a tag's expiration; the functions here add public profiles, the full emblem
 * list and the end of the tag's reservation. ClanToWire builds on ClanRowToWire, which calls
 * InventoryToWire and TagToWire.
 */
#include "social/clans/standin/ClanWire.h"

#include "social/clans/standin/ClanBook.h"

namespace dezaz::standin::clans {

JsonNode EmblemToWire(const World& world, int emblem) {
    return {{"id", emblem},
            {"name", Format("emblem_{}", emblem)},
            {"image", world.MediaAddress(Format("clans/{}", emblem))},
            {"asset_type", "avatar"}};
}

int InventoryEntryId(const JsonNode& clan, int emblem) {
    // Emblem 3 of clan 7 gets 703. Ids stay distinct between clans as long as emblem numbers run
    // from 1 to at most 100.
    return clan["id"].AsInt() * 100 + emblem;
}

JsonNode InventoryToWire(const World& world, const JsonNode& clan) {
    JsonNode inventory = JsonNode::Array();
    for (int emblem = 1; emblem <= emblemCount; ++emblem) {
        inventory.Add({{"id", InventoryEntryId(clan, emblem)},
                       {"is_selected", emblem == clan["avatar"].AsInt()},
                       {"asset", EmblemToWire(world, emblem)}});
    }
    return inventory;
}

JsonNode TagToWire(const JsonNode& tag) {
    if (tag.IsNull()) return {};
    // The end of the reservation is derived, not stored: an expiration of 1,000,000 with a grace
    // of 604,800 seconds gives 1,604,800.
    return {{"id", tag["id"]},
            {"tag", tag["tag"]},
            {"expiration", tag["expiration"]},
            {"reservation_end", tag["expiration"].AsLong() + tagGraceSeconds}};
}

JsonNode MemberToWire(World& world, const JsonNode& member) {
    return {{"id", member["id"]},
            {"role", member["role"]},
            {"tag_state", member["tag_state"]},
            {"member", world.players.PublicProfile(member["player"].AsInt())}};
}

JsonNode NoticeToWire(World& world, JsonNode notice) {
    for (const char* party : {"initiator", "target"}) {
        const int playerId = notice[party].AsInt();
        // Player number 0 stands for no player, so no profile is looked up for it.
        notice.Set(party, playerId ? world.players.PublicProfile(playerId) : JsonNode());
    }
    return notice;
}

JsonNode ClanRowToWire(const World& world, const JsonNode& clan) {
    return {{"id", clan["id"]},
            {"name", clan["name"]},
            {"clan_id", clan["clan_id"]},
            {"clan_join_state", clan["clan_join_state"]},
            {"members", clan["members"].Size()},
            {"inventory", InventoryToWire(world, clan)},
            {"tag", TagToWire(clan["tag"])}};
}

JsonNode ClanToWire(World& world, const JsonNode& clan) {
    JsonNode wire = ClanRowToWire(world, clan);
    // Replaces the member count that ClanRowToWire put under the same key.
    JsonNode& members = wire.Set("members", JsonNode::Array());
    for (const auto& [id, member] : clan["members"].Members()) members.Add(MemberToWire(world, member));
    return wire;
}

}  // namespace dezaz::standin::clans
