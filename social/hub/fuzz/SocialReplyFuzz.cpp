/*
 * Puts one arbitrary text through the readers of friends, chat pages, live chat events and
 * refusals, where an Error is the one exception that it accepts. The same parsed node goes to each
 * reader in turn. A chat cache restored from that node then takes in the older page and the live
 * message read from it, so stored and received data meet in one run. The two try blocks are
 * separate, so that a throw in the first still lets the second run.
 */
#include "engine/base/Error.h"
#include "engine/fuzz/FuzzTarget.h"
#include "engine/loop/Engine.h"
#include "engine/reflect/Json.h"
#include "social/clans/server/ClanRequests.h"
#include "social/hub/chat/model/ChatCache.h"
#include "social/hub/friends/FriendSections.h"
#include "social/hub/link/SocialRecords.h"

namespace dezaz::social {

namespace {

// What the server sends of friends and messages, its refusals, and what the device has stored of chats.
class SocialReplyFuzz final : public FuzzTarget {
    std::vector<std::string> Seeds() override {
        return {R"({"id":7,"status":2,"cup":"12","level":{"id":3},"avatar":{"current":"2"},"profile_name":"a"})",
                R"({"result":[{"id":"3","sender":{"id":7},"message":"a","created_time":"2026-01-01T10:00:00Z"}]})",
                R"({"id":"7","messages":[{"id":"3","isMyMessage":false}],"notSeenMessagesCount":2})",
                R"({"id":"4","sender":{"id":7,"avatar":{"current":"2"}},"message":"a","date":"2026-01-01T10:00:00Z"})",
                R"({"code":"a","detail":"b","message":"c"})"};
    }

    void Run(std::string_view input) override {
        // A text that is no JSON becomes a default node, so the readers also meet a reply with
        // nothing in it.
        const JsonNode node = JsonNode::Parse(input).ValueOr({});
        ChatCache chat = FromJson<ChatCache>(node).ValueOr({});
        try {
            const SocialUsers users{SocialUsersDataStructure::Read(node, node, "status")};
            FriendSections(users, users, users, 1, {});
            chat.TakeOlderPage(ChatHistoryModel::Read(node, "1").chatMessages);
        } catch (const Error&) {
            // The request turns it into a failure.
        }
        try {
            chat.AddMessage(SocketChatMessageModel::ReadLive(node, ChatUser::Read(node["sender"]).AsSender(), false));
        } catch (const Error&) {
            // The socket drops the event.
        }
        // These two get the raw text and stand outside the try blocks, so they have to cope with
        // any input without throwing.
        RefusalText(std::string(input));
        clans::IsRefusal(input);
    }

    Engine engine_;
};

const FuzzRegistration socialReplies("social_replies", MakeFuzzTarget<SocialReplyFuzz>);

}  // namespace

}  // namespace dezaz::social
