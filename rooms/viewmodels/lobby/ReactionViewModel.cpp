/*
 * Passes the likes, stickers and emotes of one room from the service-wide event streams on to this
 * view model's own signals. Listen sets the room and connects the streams, and Dispose clears the
 * room id. SendReaction refuses to work while that id is empty.
 */
#include "rooms/viewmodels/lobby/ReactionViewModel.h"

#include "engine/base/Strings.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/viewmodels/lobby/PlayerMap.h"

namespace dezaz::rooms {

void ReactionViewModel::Listen(std::string roomId) {
    roomId_ = std::move(roomId);
    // The member pointer names the text that must not be blank, so a sticker event with a blank
    // StickerId goes no further.
    const auto forward = [this](auto& stream, auto& signal, std::string RoomTableActionEvent::* item) {
        stream.Connect(this, [this, &signal, item](const RoomTableActionEvent& event) {
            if (IdentityMatches(roomId_, event.RoomId) && !IsBlank(event.*item)) signal.Emit(event);
        });
    };
    auto& events = *Services().events;
    forward(events.ReactionReceived, ReactionReceived, &RoomTableActionEvent::Reaction);
    forward(events.StickerReceived, StickerReceived, &RoomTableActionEvent::StickerId);
    forward(events.EmoteReceived, EmoteReceived, &RoomTableActionEvent::Emote);
}

void ReactionViewModel::Dispose() {
    roomId_.clear();
}

std::string ReactionViewModel::GetLastReceivedEmoteId(std::string_view uuid) const {
    const auto found = lastReceivedEmotes_.find(ToLower(uuid));
    return found == lastReceivedEmotes_.end() ? std::string() : found->second;
}

void ReactionViewModel::SetLastReceivedEmote(std::string_view uuid, const std::string& emoteId) {
    // GetLastReceivedEmoteId lowers its key too, so the letter case of a uuid does not matter.
    if (!IsBlank(uuid) && !IsBlank(emoteId)) lastReceivedEmotes_[ToLower(uuid)] = emoteId;
}

Task<> ReactionViewModel::SendReaction(std::string reaction) {
    if (roomId_.empty()) co_return;
    const auto table = co_await CurrentTableUuid(Services().api);
    const SendReactionRequest request{std::move(reaction)};
    // The room is asked for again because Dispose may have run during the wait for the table.
    if (table && !roomId_.empty()) co_await Services().api->SendReaction(*table, request);
}

}  // namespace dezaz::rooms
