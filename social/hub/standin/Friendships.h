#pragma once

#include <vector>

#include "engine/json/JsonNode.h"

namespace dezaz::standin {

class World;
struct SocketEvent;

inline constexpr char socialSpace[] = "/social";

// For a new player with samples on: his friends are the sample players from index 0, his playmates those after them.
inline constexpr int sampleFriendCount = 25;

// 0 offline, 1 online, 2 in a game.
int PresenceOf(World& world, int playerId);
bool AreFriends(World& world, int playerId, int otherId);
std::vector<int> FriendsOf(World& world, int playerId);
void Befriend(World& world, int playerId, int otherId);
// Tells the receiver. Refuses as the route does.
void AskForFriendship(World& world, int senderId, int receiverId);
// The player whom a body names by "player_id", "mobile_number" or "velkor_id"; null when there is none.
JsonNode* FindAddressee(World& world, const JsonNode& body);

// Stores it for both, tells both, and gives its id.
int SendPrivateMessage(World& world, int senderId, int receiverId, const std::string& text);

// Private and group messages are one event. As a constant at file scope, it takes those that name a "room".
struct GroupChatHandler {
    using Handler = void (*)(World& world, const SocketEvent& event);
    explicit GroupChatHandler(Handler handler) { registered = handler; }

    static inline Handler registered = nullptr;
};

}  // namespace dezaz::standin
