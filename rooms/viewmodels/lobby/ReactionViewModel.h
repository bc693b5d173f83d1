#pragma once

#include <map>

#include "engine/async/Task.h"
#include "engine/base/Signal.h"
#include "rooms/domain/RoomEvents.h"

namespace dezaz::rooms {

// Likes, stickers and emotes. Sending shows nothing: each is shown when the server tells the whole room of it.
class ReactionViewModel final : public Object {
public:
    void Listen(std::string roomId);
    void Dispose();

    void SendLikeReaction() { SendReaction("like"); }
    void SendDislikeReaction() { SendReaction("dislike"); }

    // Empty when none has hit him yet.
    std::string GetLastReceivedEmoteId(std::string_view uuid) const;
    void SetLastReceivedEmote(std::string_view uuid, const std::string& emoteId);

    Signal<const RoomTableActionEvent&> ReactionReceived;
    Signal<const RoomTableActionEvent&> StickerReceived;
    Signal<const RoomTableActionEvent&> EmoteReceived;

private:
    Task<> SendReaction(std::string reaction);

    // Empty while it does not listen.
    std::string roomId_;
    std::map<std::string, std::string> lastReceivedEmotes_;
};

}  // namespace dezaz::rooms
