#pragma once

#include <memory>

#include "foundation/app/EventManager.h"
#include "social/hub/chat/model/ChatManager.h"

namespace dezaz::social {

class SocketIOManager;

// Keeps the chats and feeds them from the socket. The root registers it when the socket first connects.
class SocialManager final : public Object, public foundation::Service, public foundation::EventListener {
public:
    void Setup(SocketIOManager& socket);
    ChatManager& Chats() { return *chatManager_; }

    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

private:
    std::shared_ptr<ChatManager> chatManager_ = std::make_shared<ChatManager>();
};

// Null until the socket has connected once.
ChatManager* PrivateChats();

}  // namespace dezaz::social
