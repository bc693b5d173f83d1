#include "social/hub/chat/model/SocialManager.h"

#include "foundation/app/ApplicationEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "social/hub/link/SocketIOManager.h"

namespace dezaz::social {

ChatManager* PrivateChats() {
    auto* manager = foundation::ServiceLocator::TryFind<SocialManager>();
    return manager ? &manager->Chats() : nullptr;
}

void SocialManager::Setup(SocketIOManager& socket) {
    foundation::Events().Register(this);
    socket.OnGetChat.Connect(this, [this](const auto& message) { Chats().AddMessage(message.sender.uuid, message); });
    socket.OnChat.Connect(chatManager_.get(), &ChatManager::AddMessage);
}

void SocialManager::OnEvent(const foundation::GameEvent& event, Object*) {
    if (event.Is<foundation::AccountChanged>()) Chats().Clear();
    if (const auto* page = event.As<RequestToLoadOlderMessages>()) {
        SocialSocket().Emit("list_chat", {{"offset", page->offset},
                                          {"direction", page->direction},
                                          {"recipient", page->recipient},
                                          {"limit", page->limit}});
    }
}

}  // namespace dezaz::social
