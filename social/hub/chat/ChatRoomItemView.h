/*
 * Declares the row of the chats tab and the snapshot of a chat that fills it.
 */
#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "social/hub/link/SocialRecords.h"

namespace dezaz {
class Badge;
class Label;
}  // namespace dezaz

namespace dezaz::data {
class OtherUserPresenter;
}

namespace dezaz::social {

struct ChatCache;

// What a row of the chats tab shows.
struct ChatRoomItem {
    ChatRoomItem(const ChatCache& chat, bool isOpen);

    // Must stay declared before isPinned, whose initializer reads its id: members are initialized
    // in the order of declaration.
    ChatUser opponent;
    std::string lastMessage;
    DateTime time;
    int unreadCount = 0;
    bool isPinned = false;
};

class ChatRoomItemView final : public Component {
public:
    void Setup(const ChatRoomItem& item);

private:
    REFLECTED(ChatRoomItemView)

    void OnTap();

    Ref<data::OtherUserPresenter> player;
    Ref<Label> lastMessage;
    Ref<Label> time;
    Ref<Label> date;
    Ref<Badge> notSeenMessages;
    Ref<SceneObject> pinIcon;
    // Kept from Setup for OnTap, which has no item at hand.
    ChatUser opponent_;
};

}  // namespace dezaz::social
