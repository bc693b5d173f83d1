#pragma once

#include "engine/base/Signal.h"
#include "social/hub/chat/model/ChatCache.h"

namespace dezaz::social {

// The chats of one kind, as the device keeps them. It works without any screen, since messages come during a match too.
// Keep the id of a chat, not its record: records move.
class ChatStore : public Object {
public:
    // Whoever changes a record calls UpdateChatListCache.
    std::vector<ChatCache>& ChatLists() { return chatList_; }
    ChatCache* Find(const std::string& id);
    void Remove(const std::string& id);
    void Clear();

    // The player has seen all that is here of the chat.
    virtual void ReadChat(const std::string& id) = 0;

    // However often it is called in a frame, the list is written once, and then Changed is raised.
    void UpdateChatListCache();

    Signal<> Changed;
    // At once, for each of the player's own messages that is new at the end of a chat, with the chat's id.
    Signal<const std::string&, const SocketChatMessageModel&> OwnMessageFiled;
    // The chat on the screen.
    std::string currentChatView;

protected:
    // A list that cannot be read counts as empty.
    explicit ChatStore(const std::string& storedList);

    virtual void Write(const std::string& list) = 0;
    // Files an empty chat, with a default for a missing avatar.
    ChatCache& Add(ChatCache chat, const char* lastResortAvatar);
    // Their acknowledgements may have been lost with a connection. `held` is what the chat had before the page.
    void TellOfOwnMessages(const std::string& id, const std::vector<SocketChatMessageModel>& page,
                           const std::set<std::string>& held) const;

private:
    void Store();

    std::vector<ChatCache> chatList_;
    bool isStoreDue_ = false;
};

}  // namespace dezaz::social
