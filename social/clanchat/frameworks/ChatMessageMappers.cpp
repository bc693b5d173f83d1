/*
 * Turns the backend's JSON into chat messages. A REST record is either a notification, which
 * becomes a sentence from the clan's history, or a player's text or sticker, which must carry an
 * id and a sender. Socket envelopes are first checked against their event's name, and their
 * messages then take the same path as REST records. Expect guards what a record must have, while
 * an empty optional marks what is merely left out.
 */
#include "social/clanchat/frameworks/ChatMessageMappers.h"

#include <algorithm>
#include "data/user/profile/ProfileThemeReader.h"
#include "engine/base/Strings.h"
#include "social/clans/history/ClanHistory.h"

namespace dezaz::social::clanchat {

namespace {

bool IsFromAPlayer(const JsonNode& record) {
    const std::string& type = record["message_type"].AsString();
    return type == "text" || type == "sticker";
}

// Call it only after IsFromAPlayer, since whatever is not a text is read as a sticker. A blank
// text still gives a message, with a visible placeholder, but a sticker without its slug gives
// none.
std::optional<ChatMessageContent> ContentOf(const JsonNode& record) {
    if (record["message_type"].AsString() == "text") {
        const std::string& text = record["message"].AsString();
        return TextChatContent(IsBlank(text) ? "ERRORRRRRR" : text);
    }
    const std::string& slug = record["metadata"]["sticker_slug"].AsString();
    if (IsBlank(slug)) return std::nullopt;
    return StickerChatContent(slug);
}

ChatMessageMetadata MetadataOfRecord(const JsonNode& record) {
    const JsonNode &sender = record["sender"], &avatar = sender["avatar"]["current"];
    // The avatar may come as a number or as a string; both end as text, so 12 and "12" give the
    // same entry.
    ChatMessageMetadata metadata{{"sender_name", sender["profile_name"].AsString()},
                                 {"sender_theme", data::ProfileThemeReader::ReadThemeNameFrom(sender)},
                                 {"avatar_id", avatar.IsNumber() ? avatar.Dump() : avatar.AsString()},
                                 {"client_sent_time", record["client_sent_time"].AsString()}};
    // Blank values are dropped, so an entry that is present has something in it.
    std::erase_if(metadata, [](const auto& entry) { return IsBlank(entry.second); });
    return metadata;
}

// A party is a player's record or his bare name.
JsonNode NamedParty(const JsonNode& party) {
    const std::string& name = party.IsString() ? party.AsString() : party["profile_name"].AsString();
    // The name alone is kept: "abc" and a whole record with that profile_name give the same node.
    // Without a name the party is an empty node.
    return IsBlank(name) ? JsonNode() : JsonNode{{"profile_name", name}};
}

// The result points into the envelope, which must outlive it.
const JsonNode& MessageIn(const JsonNode& envelope, std::string_view event) {
    Expect(envelope["event_name"].AsString() == event,
           "Chat socket envelope event_name did not match its registered event channel.");
    Expect(envelope["message"].IsObject(), "A chat socket message event must contain message.");
    return envelope["message"];
}

}  // namespace

std::optional<ChatMessage> ClanChatNotificationMapper::Map(const JsonNode& notification,
                                                           const JsonNode& extendDuration) {
    const std::optional<clans::ClanAction> action =
        clans::CreateClanAction({{"notification_type", notification["notification_type"]},
                                 {"initiator", NamedParty(notification["initiator"])},
                                 {"target", NamedParty(notification["target"])},
                                 {"metadata", {{"extend_duration", extendDuration}}}});
    // A notification without an integer id is skipped rather than treated as an error.
    if (!action || !notification["id"].IsInteger()) return std::nullopt;
    // Notification 57 gets "notification:57" as both its server and its client id, which keeps it
    // apart from a message whose lookup_id is 57. Its author is 0, as no player wrote it.
    const std::string id = "notification:" + notification["id"].Dump();
    return ChatMessage::Confirmed(ChatServerMessageId(id), ChatClientMessageId(id), 0,
                                  ClanEventChatContent{.parameters = {{"message", clans::CreateMessage(*action)}}});
}

std::optional<ChatMessage> ChatRestMessageMapper::Map(const JsonNode& record) const {
    Expect(record.IsObject(), "A successful chat response must contain a message.");
    const JsonNode& metadata = record["metadata"];
    // This comes before the lookup_id check because a notification takes its id from its metadata.
    if (record["message_type"].AsString() == "notif")
        return ClanChatNotificationMapper::Map(metadata, metadata["extend_duration"]);

    const std::string& lookupId = record["lookup_id"].AsString();
    Expect(!IsBlank(lookupId), "A successful chat response must contain lookup_id.");
    // A record of an unknown type is dropped only after its lookup_id has passed, so without one
    // it still throws.
    if (!IsFromAPlayer(record)) return std::nullopt;
    Expect(record["sender"]["id"].IsInteger(), "A successful chat response must contain sender.id.");
    std::optional<ChatMessageContent> content = ContentOf(record);
    if (!content) return std::nullopt;

    const std::string& clientId = metadata["client_message_id"].AsString();
    // A client id sent along with a message comes back here. A record without one gets a new id at
    // each mapping, so only its server id stays the same between two loads.
    ChatMessage message = ChatMessage::Confirmed(
        ChatServerMessageId(lookupId), IsBlank(clientId) ? createClientId_() : ChatClientMessageId(clientId),
        record["sender"]["id"].AsInt(), std::move(*content), MetadataOfRecord(record));
    // Only texts can be marked as edited; a sticker's edited_at is ignored.
    message.isEdited = message.As<TextChatContent>() && !IsBlank(record["edited_at"].AsString());
    return message;
}

ChatMessages ChatRestMessageMapper::MapHistory(const JsonNode& history, ChatHistoryDirection direction) const {
    Expect(history["results"].IsArray(), "A successful chat history response must contain results.");
    ChatMessages page;
    // Skipped records make the page shorter than the results, and a single record that throws
    // loses the whole page.
    for (const JsonNode& record : history["results"].Items()) {
        if (std::optional<ChatMessage> message = Map(record)) page.push_back(std::move(*message));
    }
    // Previous pages are requested newest first, so 5, 4, 3 becomes 3, 4, 5. Next pages already
    // arrive in order.
    if (direction == ChatHistoryDirection::Previous) std::ranges::reverse(page);
    return page;
}

const JsonNode& ChatSocketMessageMapper::ReadEnvelope(const JsonNode& payload) {
    const JsonNode& envelope = payload.IsArray() ? payload[0] : payload;
    Expect(envelope.IsObject(), "Socket event payload is not a valid envelope.");
    return envelope;
}

std::optional<ChatMessage> ChatSocketMessageMapper::MapMessage(const JsonNode& envelope, std::string_view event) const {
    const JsonNode& record = MessageIn(envelope, event);
    // Checking the type first lets other records pass quietly, even those without a lookup_id.
    // Notifications have MapNotification instead.
    return IsFromAPlayer(record) ? records_.Map(record) : std::nullopt;
}

// Needs nothing but the id, so the deleted record's type, sender and content are not checked.
ChatServerMessageId ChatSocketMessageMapper::MapDeletedMessageId(const JsonNode& envelope,
                                                                 std::string_view event) const {
    const std::string& lookupId = MessageIn(envelope, event)["lookup_id"].AsString();
    Expect(!IsBlank(lookupId), "A message_deleted socket event must contain message.lookup_id.");
    return ChatServerMessageId(lookupId);
}

std::optional<ChatMessage> ChatSocketMessageMapper::MapNotification(const JsonNode& envelope,
                                                                    std::string_view event) const {
    if (!IsNotification(envelope, event)) return std::nullopt;
    // Here the envelope's metadata is the notification itself, and the extension lies in the
    // metadata inside that.
    return ClanChatNotificationMapper::Map(envelope["metadata"], envelope["metadata"]["metadata"]["extend_duration"]);
}

// Both names must match the event. A mismatch answers false instead of throwing, so this can be
// used to probe an envelope of another kind.
bool ChatSocketMessageMapper::IsNotification(const JsonNode& envelope, std::string_view event) {
    return envelope["event_name"].AsString() == event && envelope["metadata"]["notification_type"].AsString() == event;
}

}  // namespace dezaz::social::clanchat
