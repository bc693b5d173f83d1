/*
 * Stores private chats, serves them over the routes and carries new messages over the social
 * socket. A "chat" event enters at OnChatEmitted, which hands on those that name a room, refuses
 * those to players who are not friends and drops repeats. What is left goes to SendPrivateMessage,
 * which stores the message and then sends an event to each of the two players. Since both hold
 * their own copy, reading, reporting and deleting change only the caller's side. Sample players
 * keep no copy, but they do answer.
 */
#include <algorithm>
#include <map>
#include <ranges>

#include "engine/base/Strings.h"
#include "foundation/startup/standin/Configuration.h"
#include "social/hub/standin/Friendships.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/Routes.h"
#include "standin/backend/SampleContent.h"
#include "standin/backend/SamplePlayers.h"
#include "standin/backend/World.h"
#include "standin/socketio/SocketRoutes.h"

namespace dezaz::standin {

namespace {

// Serves both the sample chats and the sample players' answers. The index is taken modulo the
// size, so lines can be added or removed freely.
constexpr const char* sampleChatLines[] = {
    "سلام! امشب بازی می‌کنیم؟",
    "آره، ساعت نه خوبه؟",
    "دست قبل از همون روز اول فهمیدم کارآگاه تویی، ولی هیچی نگفتم که شب سراغت نیان.",
    "خیلی خوب دفاع کردی 👏",
    "GG! یه دست دیگه؟",
    "این بار نوبت منه که ببرم 😎",
    "بقیه بچه‌ها رو هم خبر کن.",
};

// Each player has his own copy of a chat, by the other's id: messages by their ids, oldest first.
JsonNode& ChatsOf(World& world, int playerId) {
    return StateOfPlayer(world, "private_chats", playerId);
}

// Both copies share one id, so the events sent for a message name the same one to both players.
// The sender's copy counts as read from the start, the receiver's only if isRead says so.
int StoreMessage(World& world, int senderId, int receiverId, const std::string& text, DateTime time, bool isRead) {
    const int id = world.NextId("chat_message");
    for (const auto& [owner, other] : {std::pair(senderId, receiverId), std::pair(receiverId, senderId)}) {
        if (IsSamplePlayer(owner)) continue;
        Child(ChatsOf(world, owner), ToText(other))
            .Set(ToText(id), {{"from", senderId},
                              {"message", text},
                              {"time", time.ToIso()},
                              {"is_read", isRead || owner == senderId}});
    }
    return id;
}

// The id comes without its contact, so each of the player's chats is searched. The loop sees them
// as const, hence the second lookup through chats, which gives a pointer that callers can write
// through. Null when the player has no such message.
JsonNode* FindMessage(World& world, int playerId, const std::string& id) {
    JsonNode& chats = ChatsOf(world, playerId);
    for (const auto& [contact, chat] : chats.Members()) {
        if (chat.Contains(id)) return chats.Find(contact)->Find(id);
    }
    return nullptr;
}

Reply ListConversations(World& world, const Request& request) {
    JsonNode list = JsonNode::Array();
    for (const auto& [contact, chat] : ChatsOf(world, request.playerId).Members()) {
        if (world.players.Find(std::stoi(contact))) list.Add(world.players.PublicProfile(std::stoi(contact)));
    }
    return list;
}

// Contacts without unread messages are left out. From the sample chats alone this gives one entry,
// with a count of 3.
Reply SumUpUnread(World& world, const Request& request) {
    JsonNode list = JsonNode::Array();
    for (const auto& [contact, chat] : ChatsOf(world, request.playerId).Members()) {
        const auto count =
            std::ranges::count_if(chat.Members(), [](const auto& each) { return !each.value["is_read"].AsBool(); });
        if (count > 0 && world.players.Find(std::stoi(contact)))
            list.Add({{"count", count}, {"sender", world.players.PublicProfile(std::stoi(contact))}});
    }
    return list;
}

Reply ListMessages(World& world, const Request& request) {
    const int contact = Found(world.players.Find(request.NumberQuery("contact")))["id"].AsInt();
    const JsonNode me = world.players.PublicProfile(request.playerId), other = world.players.PublicProfile(contact);
    const JsonNode& chat = ChatsOf(world, request.playerId)[ToText(contact)];
    // The offset is a message id and not a number of rows to skip, and it is itself included. With
    // ids 3, 5, 8 and 9, offset 8 and limit 2 give 8 and 5; the next page then starts at offset 4.
    // Without an offset nothing is too new.
    const int newest = request.NumberQuery("offset", INT32_MAX), limit = request.NumberQuery("limit", 20);
    JsonNode page = JsonNode::Array();
    // Walks backwards to give the newest first, which relies on messages being kept in the order
    // they were stored.
    for (auto each = chat.Members().rbegin(); each != chat.Members().rend() && static_cast<int>(page.Size()) < limit;
         ++each) {
        if (std::stoi(each->key) > newest) continue;
        const JsonNode& message = each->value;
        const bool isMine = message["from"].AsInt() == request.playerId;
        page.Add({{"id", each->key},
                  {"sender", isMine ? me : other},
                  {"receiver", isMine ? other : me},
                  {"message", message["message"]},
                  {"is_read", message["is_read"]},
                  {"created_time", message["time"]},
                  {"client_sent_time", message["time"]}});
    }
    // The total counts the whole chat, whatever the page holds.
    return JsonNode{{"result", page}, {"total_docs", chat.Size()}};
}

Reply MarkMessagesRead(World& world, const Request& request) {
    JsonNode read = JsonNode::Array();
    for (const JsonNode& id : request.body["messages"].Items()) {
        JsonNode* message = FindMessage(world, request.playerId, id.AsString());
        // Ids that the player does not have are passed over, so the reply names only the messages
        // that were marked.
        if (!message) continue;
        message->Set("is_read", true);
        read.Add(id);
    }
    return JsonNode{{"chats", read}};
}

Reply ReportMessage(World& world, const Request& request) {
    JsonNode& message = Found(FindMessage(world, request.playerId, request.Parameter("id")));
    Require(message["from"].AsInt() != request.playerId, 400, "invalid",
            "پیام خودتان را نمی‌توانید گزارش کنید.");
    message.Set("is_reported", true);
    return JsonNode{{"Chat", {{"message", message["message"]}}}};
}

Reply DeleteConversation(World& world, const Request& request) {
    // The other player keeps his copy.
    ChatsOf(world, request.playerId).Remove(request.Query("contact"));
    return JsonNode::Object();
}

// The last accepted "chat" event of each sender, by his id. It is a type of its own because the
// world's memory is asked for by type.
struct LastChatEmissions : std::map<int, JsonNode> {};

void OnChatEmitted(World& world, const SocketEvent& event) {
    if (event.data.Contains("room")) {
        // Without a registered handler a group message is dropped silently.
        if (GroupChatHandler::registered) GroupChatHandler::registered(world, event);
        return;
    }
    const int senderId = event.playerId, receiverId = ParseInt(event.data["recipient"].AsString()).value_or(0);
    const std::string& text = event.data["message"].AsString();
    if (text.empty() || !AreFriends(world, senderId, receiverId))
        return world.Sockets(socialSpace).ToSocket(event.socket.id, "error", {{"message", "not_friends"}});
    // Stores the new data and compares it with what was there before, so the same event twice in a
    // row is sent once, while A, B, A all pass. It stands after the friendship check so that a
    // refused message is not remembered and can be sent again once the two are friends.
    if (std::exchange(world.Memory<LastChatEmissions>()[senderId], event.data) == event.data) return;
    const int id = SendPrivateMessage(world, senderId, receiverId, text);
    if (!world.HasSamples() || !IsSamplePlayer(receiverId)) return;
    // The friendship may have ended during the delay, so it is checked again. The message's id
    // picks the line: 16 % 7 is 2, the third one. The answer skips OnChatEmitted and so sets off
    // no further answer.
    world.After(1, [=](World& world) {
        if (AreFriends(world, senderId, receiverId))
            SendPrivateMessage(world, receiverId, senderId, sampleChatLines[id % std::size(sampleChatLines)]);
    });
}

void OnSubscribeEmitted(World& world, const SocketEvent& event) {
    world.Sockets(socialSpace).ToSocket(event.socket.id, "subscribe", JsonNode::Object());
}

void GreetSocialSocket(World& world, const Socket& socket) {
    world.Sockets(socialSpace).ToSocket(socket.id, "connected", {{"data", socket.playerId}});
}

void GiveSampleChats(World& world, int playerId) {
    // Listed from the longest ago to the latest, so that ids rise with time across the chats too.
    constexpr struct {
        int friendIndex, length, unread, hoursAgo;
    } chats[] = {{2, 4, 0, 75}, {1, 7, 0, 26}, {0, 65, 3, 0}};
    for (const auto& [friendIndex, length, unread, hoursAgo] : chats) {
        const int other = SamplePlayerId(friendIndex);
        for (int line = 0; line < length; ++line) {
            // In the chat of 65 the last three lines, 62 to 64, are unread and all come from the
            // friend, even the odd 63. Before them the two take turns, the friend first.
            const bool isUnread = line >= length - unread, isMine = !isUnread && line % 2 == 1;
            const DateTime time = world.Now() - TimeSpan::FromMinutes(60 * hoursAgo + 7 * (length - line));
            StoreMessage(world, isMine ? playerId : other, isMine ? other : playerId,
                         sampleChatLines[line % std::size(sampleChatLines)], time, !isUnread);
        }
    }
}

const Routes privateChatRoutes{
    {"GET /api/social/chat/conversations/", Access::Player, ListConversations},
    {"GET /api/social/chat/summary/", Access::Player, SumUpUnread},
    {"GET /api/social/chat/list", Access::Player, ListMessages},
    {"POST /api/social/chat/read/", Access::Player, MarkMessagesRead},
    {"POST /api/social/chat/{id}/report/", Access::Player, ReportMessage},
    {"DELETE /api/social/chat/delete_conversation/", Access::Player, DeleteConversation},
};

const SocketRoutes socialSocket(socialSpace, {{"subscribe", OnSubscribeEmitted}, {"chat", OnChatEmitted}},
                                {.onConnect = GreetSocialSocket});
const ConfigurationServer socialServer("socket", [](World& world) { return world.Sockets(socialSpace).Address(); });
// Left out, it would keep every guest from writing.
const ConfigurationEntry chatPhoneGateEntry("disable_chat_activation",
                                            [](World&) -> JsonNode { return {{"is_active", false}}; });
const SampleContent sampleChats("private_chats", {.welcome = GiveSampleChats});

}  // namespace

// Checks no friendship, so callers must do that first. The same moment goes into the store and
// both events, which keeps the times in step with what ListMessages gives later.
int SendPrivateMessage(World& world, int senderId, int receiverId, const std::string& text) {
    const DateTime now = world.Now();
    const int id = StoreMessage(world, senderId, receiverId, text, now, false);
    // The two events part ways after this copy: the sender's names the recipient, the receiver's
    // carries the sender's profile.
    JsonNode echo{{"id", ToText(id)}, {"message", text}, {"date", now.ToIso()}}, delivery = echo;
    echo.Set("recipient", ToText(receiverId));
    delivery.Set("sender", world.players.PublicProfile(senderId));
    world.Sockets(socialSpace).ToPlayer(senderId, "chat", echo);
    world.Sockets(socialSpace).ToPlayer(receiverId, "get_chat", delivery);
    return id;
}

}  // namespace dezaz::standin
