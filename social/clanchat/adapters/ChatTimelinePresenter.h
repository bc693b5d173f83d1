#pragma once

#include "engine/base/DateTime.h"
#include "social/clanchat/domain/ChatMessage.h"

namespace dezaz::social::clanchat {

enum class ChatTimelineItemKind { Text, Sticker, ClanEvent };

// One row, as the views draw it.
struct ChatTimelineItemPresentation {
    bool operator==(const ChatTimelineItemPresentation&) const = default;

    // Changes when a copy is confirmed.
    std::string viewId;
    ChatTimelineItemKind kind = ChatTimelineItemKind::Text;
    std::optional<ChatServerMessageId> serverMessageId;
    std::string clientMessageId;
    ChatParticipantId authorId = 0;
    std::string senderName;
    std::string senderTheme;
    std::string avatarId;
    bool isMine = false;
    std::string text;
    std::string stickerId;
    std::string timeText;
    bool isPending = false;
    bool isFailed = false;
    bool isEdited = false;
    bool canReport = false;
    bool canEdit = false;
    bool canDelete = false;
};

class ChatTimelinePresenter {
public:
    explicit ChatTimelinePresenter(ChatParticipantId currentParticipantId)
        : currentParticipantId_(currentParticipantId) {}

    ChatTimelineItemPresentation PresentMessage(const ChatMessage& message) const;

private:
    ChatParticipantId currentParticipantId_;
};

// The time of day for today, else how long ago, in days of the device's calendar. Empty for what is not a time.
std::string ResolveTimeText(std::string_view sentTime);

}  // namespace dezaz::social::clanchat
