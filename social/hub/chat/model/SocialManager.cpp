/*
 * Feeds the private and group chats from the socket, and empties both when the account changes.
 * Requests for older messages arrive as application events and leave as list_chat on the socket.
 * PrivateChats and GroupChats look the manager up at each call and can give null, so their callers
 * must check.
 */
#include "social/hub/chat/model/SocialManager.h"

#include "foundation/app/ApplicationEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "social/groups/api/GroupLevels.h"
#include "social/hub/link/SocketIOManager.h"

namespace dezaz::social {

ChatManager* PrivateChats() {
    auto* manager = foundation::ServiceLocator::TryFind<SocialManager>();
    return manager ? &manager->Chats() : nullptr;
}

GroupManager* GroupChats() {
    auto* manager = foundation::ServiceLocator::TryFind<SocialManager>();
    return manager ? &manager->Groups() : nullptr;
}

void SocialManager::Setup(SocketIOManager& socket) {
    foundation::Events().Register(this);
    // This signal brings no chat id, so the sender's uuid serves as one; AddMessage drops it
    // unless it parses as a number.
    socket.OnGetChat.Connect(this, [this](const auto& message) { Chats().AddMessage(message.sender.uuid, message); });
    socket.OnChat.Connect(chatManager_.get(), &ChatManager::AddMessage);
    socket.OnIdentified.Connect(this, &SocialManager::LoadLevelLadders);
    Groups().Setup(socket);
}

// Once for each account; after a failure the next connection tries again.
void SocialManager::LoadLevelLadders() {
    // Set before any answer comes, so that a reconnect during the request does not ask twice.
    if (std::exchange(hasLevelLadders_, true)) return;
    // Only a failure of this ladder clears the flag, and the next connection then asks for both.
    LoadGroupLadder({}, Bind(this, [this] { hasLevelLadders_ = false; }));
    LoadMemberLadder();
}

void SocialManager::OnEvent(const foundation::GameEvent& event, Object*) {
    if (event.Is<foundation::AccountChanged>()) {
        Chats().Clear();
        Groups().Clear();
        hasLevelLadders_ = false;
    }
    if (const auto* page = event.As<RequestToLoadOlderMessages>()) {
        SocialSocket().Emit("list_chat", {{"offset", page->offset},
                                          {"direction", page->direction},
                                          {"recipient", page->recipient},
                                          {"limit", page->limit}});
    }
}

}  // namespace dezaz::social
