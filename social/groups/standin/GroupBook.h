#pragma once

#include <string>
#include <vector>

#include "engine/json/JsonNode.h"

namespace dezaz::standin {

class World;

// In rising order of rights.
enum class GroupRole { Outsider, Member, Admin, Owner };

// The groups, and what happens to them by more than one way. A record holds until a group is founded or deleted:
//   {id, name, info, image, banner, xp, gems, join_member_state, minimum_cup, is_searchable, hide_members,
//    created_time, discount, discount_end, inventory: [asset id], donations: [{id, package, player, created_time}],
//    and by player id members: {role, xp, nickname, count}, invitations: {inviter, created_time}, requests: time}
class GroupBook {
public:
    explicit GroupBook(World& world) : world_(world) {}

    // With its owner as the only member, and free of charge.
    int Found(int ownerId, const std::string& name, const std::string& info = {}, int avatar = 1);
    void Delete(int groupId);
    // These two refuse the route: for an unknown group, and for a player who lacks the role.
    JsonNode& Get(int groupId);
    JsonNode& GetAs(GroupRole least, int groupId, int playerId);
    JsonNode& All();

    GroupRole RoleOf(int groupId, int playerId);
    void SetRole(int groupId, int playerId, GroupRole role);
    // Each leaves its notice.
    void Admit(int groupId, int playerId);
    void Remove(int groupId, int playerId, bool isKicked);
    void Donate(int groupId, int playerId, int packageId);
    void Invite(int groupId, int inviterId, int playerId);

    // Stores it, tells the sender and the room, and gives its id.
    int Say(int groupId, int senderId, const std::string& text);
    // By their ids, oldest first: {type, from, message, time, package}.
    JsonNode& Messages(int groupId);
    // To the members whose sockets have joined its room.
    void ToGroup(int groupId, std::string_view event, const JsonNode& data, int exceptPlayerId = 0);

private:
    int Store(int groupId, JsonNode message, int uncountedPlayerId);
    void Notify(int groupId, std::string_view event, int playerId, JsonNode message);
    void GainExperience(int groupId, int playerId, int xp);

    World& world_;
};

std::string RoomOfGroup(int groupId);
// Refuses the route with a text for the player, which the client reads now as "detail", now as "message".
void Demand(bool condition, int status, std::string_view code, std::string_view text);

}  // namespace dezaz::standin
