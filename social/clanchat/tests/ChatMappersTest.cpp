/*
 * Feeds JSON chat records to the REST message mapper and compares a short text summary of each
 * outcome. A record may be read as a message, dropped as not showable, or refused with an error,
 * and the table pins down which defect leads to which outcome.
 */
#include <gtest/gtest.h>
#include "engine/base/Strings.h"
#include "social/clanchat/adapters/ClanEventTextFactory.h"
#include "social/clanchat/frameworks/ChatMessageMappers.h"

namespace dezaz::social::clanchat {

namespace {

// Folds the mapper's three outcomes into one string, so that the table can hold plain text. The
// record has to be valid JSON, as the parse result is dereferenced unchecked.
std::string Mapped(const char* record) {
    // The fixed id shows up as "made" when the record brings no client_message_id of its own.
    const ChatRestMessageMapper mapper([] { return ChatClientMessageId("made"); });
    try {
        const std::optional<ChatMessage> message = mapper.Map(*JsonNode::Parse(record));
        if (!message) return "dropped";
        // Clan events are told by server id and sentence, other messages by client id and content.
        if (const auto* event = message->As<ClanEventChatContent>())
            return message->serverMessageId->value + " " + ClanEventTextFactory::CreateText(*event);
        const auto* text = message->As<TextChatContent>();
        return Format("{} {}{}", message->clientMessageId.value, text ? text->text : "sticker",
                      message->isEdited ? " edited" : "");
    } catch (const Error&) {
        return "broken";
    }
}

TEST(ChatMappersTest, RecordsAreReadDroppedOrRefused) {
    // A missing sticker slug or an unknown type drops the record, while a text without a sender id
    // or lookup_id throws. The edit mark is kept for texts but not for stickers. The duration is
    // in seconds: 172800 / 86400 gives the 2 days in the sentence.
    const std::pair<const char*, std::string> cases[] = {
        {R"({"lookup_id":"m","sender":{"id":7},"message_type":"text","message":"a","edited_at":"t","metadata":{"client_message_id":"c"}})",
         "c a edited"},
        {R"({"lookup_id":"m","sender":{"id":7},"message_type":"text","message":" "})", "made ERRORRRRRR"},
        {R"({"lookup_id":"m","sender":{"id":7},"message_type":"sticker","edited_at":"t","metadata":{"sticker_slug":"2"}})",
         "made sticker"},
        {R"({"lookup_id":"m","sender":{"id":7},"message_type":"sticker"})", "dropped"},
        {R"({"lookup_id":"m","message_type":"poll"})", "dropped"},
        {R"({"lookup_id":"m","sender":{},"message_type":"text","message":"a"})", "broken"},
        {R"({"sender":{"id":7},"message_type":"text","message":"a"})", "broken"},
        {R"({"message_type":"notif","metadata":{"id":5,"notification_type":"tag_extended","initiator":"A","extend_duration":172800}})",
         "notification:5 " + Isolate("A") + " تگ را به مدت ۲ روز تمدید کرد."},
        {R"({"message_type":"notif","metadata":{"id":5,"notification_type":"user_kicked","initiator":"A","target":{}}})",
         "dropped"},
        {R"({"message_type":"notif","metadata":{"notification_type":"tag_expired"}})", "dropped"}};
    for (const auto& [record, expected] : cases) EXPECT_EQ(Mapped(record), expected) << record;
}

}  // namespace

}  // namespace dezaz::social::clanchat
