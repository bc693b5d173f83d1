/*
 * Reads a lobby record from a server reply, including its owner.
 */
#include "social/groups/api/GroupLobby.h"

#include "social/hub/link/ReplyReading.h"

namespace dezaz::social {

GroupLobby GroupLobby::Read(const JsonNode& reply) {
    // The fields may be wrapped in a "lobby" object or stand directly in the node. GroupLobbyEvent
    // passes the inner object itself and so takes the second way.
    const JsonNode& node = reply["lobby"].IsObject() ? reply["lobby"] : reply;
    return {.id = NumberIn(node, "id"),
            .uuid = GetString(node, "uuid"),
            .visibility = NumberIn(node, "visibility"),
            .link = GetString(node, "link"),
            .shared = node["shared"].AsBool(),
            .created_at = GetString(node, "created_at"),
            .match_type = node["match_type"].AsInt(),
            .owner = ChatUser::Read(node["owner"]),
            .group = NumberIn(node, "group"),
            .name = GetString(node, "name")};
}

}  // namespace dezaz::social
