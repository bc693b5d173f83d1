#pragma once

#include "social/groups/api/GroupMessages.h"
#include "social/groups/api/GroupResponse.h"
#include "social/hub/chat/model/ChatStore.h"

namespace dezaz::social {

class SocketIOManager;

// The chats of the player's groups, by the group's id, and the socket's rooms that feed them.
class GroupManager final : public ChatStore {
public:
    GroupManager();

    void Setup(SocketIOManager& socket);
    // These are all of the player's groups: each has a record with its name and avatar and is listened to, and no
    // other stays but the one on the screen.
    void KeepGroups(const std::vector<GroupData>& groups);
    void Forget(int groupId);
    // Each room is joined once on a connection.
    void JoinRooms(const std::vector<GroupData>& groups);
    // Files an empty chat when there is none.
    ChatCache& GetChat(const std::string& id);
    void SetNameAndAvatar(const std::string& id, const std::string& name, const std::string& avatar);

    void AddMessage(const SocketGroupMessageModel& message);
    // See ChatCache::ReplaceByNewestPage, and GroupChatSummaryDto for the count.
    void AddNewestPage(const std::string& id, int count, const ChatHistoryModelGroup& page,
                       const std::set<std::string>& known);
    void DeleteMessage(const std::string& id, const std::string& messageId);
    void ReadChat(const std::string& id) override;

private:
    void Write(const std::string& list) override;

    // On this connection.
    std::set<std::string> joinedRooms_;
};

}  // namespace dezaz::social
