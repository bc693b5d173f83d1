/*
 * Turns a chat message into JSON text and back. Both ways pass through TravellingMessage, in which
 * the time is a text instead of ticks. A text without its required members comes back as a
 * failure, while a bad time alone does not cost the message.
 */
#include "social/hub/inmatch_chat/ChatMessageText.h"

#include <cstdio>

#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::social {

namespace {

struct TravellingMessage {
    std::string m;
    std::string ts;
    ChatMessageSender sd;
};
REFLECT(TravellingMessage, Required(m), ts, Required(sd))

// "09:05:07", with seven more digits when there is a fraction.
std::string WriteTimeOfDay(TimeSpan time) {
    const auto seconds = static_cast<int>(time.ticks / TimeSpan::ticksPerSecond);
    const auto fraction = static_cast<int>(time.ticks % TimeSpan::ticksPerSecond);
    char text[48];
    std::snprintf(text, sizeof text, "%02d:%02d:%02d.%07d", seconds / 3600, seconds / 60 % 60, seconds % 60, fraction);
    const std::string whole = text;
    // The fraction is printed in any case and cut off at the point when it is zero.
    return fraction == 0 ? whole.substr(0, whole.find('.')) : whole;
}

// Midnight for what is no time of day: the text is worth more than its stamp.
TimeSpan ReadTimeOfDay(std::string_view text) {
    double seconds = 0;
    // Each part shifts the sum by a factor of 60: "09:05:07" goes 9, 545, 32707. A part that is no
    // number counts as 0.
    for (const std::string& part : Split(text, ":")) seconds = seconds * 60 + ParseDouble(part).value_or(0);
    return seconds >= 0 && seconds < 86400 ? TimeSpan::FromSeconds(seconds) : TimeSpan{};
}

}  // namespace

// The quoted names are the keys on the wire, so a changed one no longer matches what other devices
// send.
REFLECT(ChatMessageSender, FullName("InMatchChat.Sender"), As(profileName, "pn"), As(avatarId, "ad"),
        As(logicalId, "lg"), As(roleName, "nn"), As(role, "nr"), As(uuid, "ru"))

std::string WriteChatMessage(const ChatMessage& message) {
    return ToJson(TravellingMessage{message.message, WriteTimeOfDay(message.timeSpan), message.sender}).Dump();
}

Result<ChatMessage> ReadChatMessage(std::string_view text) {
    const Result<TravellingMessage> read = FromJsonText<TravellingMessage>(text);
    if (!read) return read.GetFailure();
    return ChatMessage{read->m, ReadTimeOfDay(read->ts), read->sd};
}

}  // namespace dezaz::social
