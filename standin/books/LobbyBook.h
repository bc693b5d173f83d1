#pragma once

#include <vector>

#include "engine/json/JsonNode.h"

namespace dezaz::standin {

class World;

// The lobbies of friends and of groups that wait for their start. One lasts as long as its owner is in its room on the
// realtime service; a sample player's gets its room when somebody comes, and so outlasts a restart.
//
// {"id", "owner", "group", "shared", "discount", "name", "uuid", "link", "created_at", "invitations": {INVITEE: ID}}
class LobbyBook {
public:
    explicit LobbyBook(World& world);

    // Both give the new id. Without a group, it is 0.
    int Open(JsonNode lobby);
    int OpenSample(int ownerId, int groupId);
    // With its invitations. An unknown id changes nothing.
    void Close(int id);
    // Its match is open in MatchBooks, which keeps the lobby from now on.
    void Start(int id);

    // Null when there is none.
    JsonNode* Find(int id);
    const JsonNode& FindByRoom(const std::string& name) const;
    std::vector<JsonNode> All() const;
    // A group's, as the client reads them: those that wait, and those whose match runs.
    std::vector<JsonNode> WaitingIn(int groupId) const;
    std::vector<JsonNode> PlayingIn(int groupId) const;

    // Tells the invitee. A second invitation takes the place of the first.
    void Invite(int id, int inviteeId);

    // What the player pays at the start.
    static int FeeOf(const JsonNode& lobby, int playerId);
    JsonNode ToWire(const JsonNode& lobby) const;

private:
    void TellGroup(const JsonNode& lobby, const char* event) const;

    World& world_;
    JsonNode& lobbies_;
};

}  // namespace dezaz::standin
