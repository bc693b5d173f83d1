/*
 * Feeds arbitrary input through the chat's mappers, session and presenter. Read turns the input
 * into messages, either as a history page or as a socket event, and Run loads them into a small
 * session from each direction before presenting its timeline. Errors from mapping count as
 * rejected input, but an Error from the session or the presenter is not caught here.
 */
#include "engine/base/Error.h"
#include "engine/fuzz/FuzzTarget.h"
#include "engine/loop/Engine.h"
#include "social/clanchat/adapters/ChatTimelinePresenter.h"
#include "social/clanchat/application/ChatSession.h"
#include "social/clanchat/frameworks/ChatMessageMappers.h"

namespace dezaz::social::clanchat {

namespace {

// What the backend sends as a page of the chat and as an event of its socket, all the way to the rows.
class ClanChatFuzz final : public FuzzTarget {
    // One seed for each path through Read: a page with "results", an event with a "message", and a
    // notification with neither.
    std::vector<std::string> Seeds() override {
        return {
            R"({"results":[{"lookup_id":"m1","sender":{"id":7,"avatar":{"current":"2"}},"message":"a","message_type":"text","client_sent_time":"2026-01-01T10:00:00.0000000Z"},{"message_type":"notif","metadata":{"id":1,"notification_type":"user_left","initiator":"a"}}]})",
            R"([{"event_name":"message_created","message":{"lookup_id":"m2","sender":{"id":7},"message_type":"sticker","metadata":{"sticker_slug":"1"}}}])",
            R"({"event_name":"tag_extended","metadata":{"id":2,"notification_type":"tag_extended","initiator":{"profile_name":"a"},"metadata":{"extend_duration":86400}}})"};
    }

    void Run(std::string_view input) override {
        const JsonNode node = JsonNode::Parse(input).ValueOr({});
        // The low limits let even a few messages reach them. Input that does not parse becomes an
        // empty node and still runs through everything.
        ChatSession session({.newestPageLimit = 2, .maxTimelineItems = 3});
        const ChatMessages messages = Read(node);
        session.LoadNewestPage(messages);
        // The same messages are loaded three times, so the session also meets duplicates. The
        // cursor "m1" and the presenter's player 7 match the first seed.
        session.LoadNextPage({messages, true}, ChatServerMessageId("m1"));
        session.LoadPreviousPage(messages);
        for (const ChatMessage& message : session.Timeline()) ChatTimelinePresenter(7).PresentMessage(message);
    }

    static ChatMessages Read(const JsonNode& node) try {
        // A fixed client id keeps a run repeatable for the same input.
        const ChatRestMessageMapper records([] { return ChatClientMessageId("c"); });
        if (node.Contains("results")) return records.MapHistory(node, ChatHistoryDirection::Previous);
        const ChatSocketMessageMapper events(records);
        const JsonNode& envelope = ChatSocketMessageMapper::ReadEnvelope(node);
        const std::string& event = envelope["event_name"].AsString();
        const auto message =
            envelope.Contains("message") ? events.MapMessage(envelope, event) : events.MapNotification(envelope, event);
        return message ? ChatMessages{*message} : ChatMessages();
    } catch (const Error&) {
        // The gateway and the socket drop such a one.
        return {};
    }

    Engine engine_;
};

const FuzzRegistration clanChatReplies("clan_chat", MakeFuzzTarget<ClanChatFuzz>);

}  // namespace

}  // namespace dezaz::social::clanchat
