#pragma once

#include "social/clanchat/domain/ChatMessage.h"

namespace dezaz {
class JsonNode;
}  // namespace dezaz

namespace dezaz::social::clanchat {

// Catches the one notification that is not for the timeline: that the player himself was removed from the clan.
class ClanSelfKickNotificationHandler {
public:
    explicit ClanSelfKickNotificationHandler(ChatParticipantId localParticipantId)
        : localParticipantId_(localParticipantId) {}

    // He is told once for each opening of the socket.
    void BeginSocketLifecycle() { removalHandled_ = false; }
    // Whether the notification was that one. The clan page closes the chat before this returns.
    bool TryHandle(const JsonNode& envelope);

private:
    bool IsSelfKick(const JsonNode& envelope) const;

    ChatParticipantId localParticipantId_;
    bool removalHandled_ = false;
};

}  // namespace dezaz::social::clanchat
