#pragma once

#include <memory>

#include "foundation/app/EventManager.h"
#include "social/groups/chat/model/GroupManager.h"
#include "social/hub/chat/model/ChatManager.h"

namespace dezaz::social {

class SocketIOManager;

// Keeps the chats and feeds them from the socket. The root registers it when the socket first connects.
class SocialManager final : public Object, public foundation::Service, public foundation::EventListener {
public:
    void Setup(SocketIOManager& socket);
    ChatManager& Chats() { return *chatManager_; }
    GroupManager& Groups() { return *groupManager_; }

    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

private:
    void LoadLevelLadders();

    std::shared_ptr<ChatManager> chatManager_ = std::make_shared<ChatManager>();
    std::shared_ptr<GroupManager> groupManager_ = std::make_shared<GroupManager>();
    bool hasLevelLadders_ = false;
};

// Both are null until the socket has connected once.
ChatManager* PrivateChats();
GroupManager* GroupChats();

}  // namespace dezaz::social
