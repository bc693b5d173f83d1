/*
 * Plays the chat backend with a list in memory, kept in the order of sending. History pages are
 * slices of that list, and sending, editing and deleting change it directly. Each RejectNext flag
 * refuses one call of its kind and is cleared by it.
 */
#include "social/clanchat/frameworks/DeterministicFakeChatServer.h"

#include <algorithm>
#include "engine/base/Strings.h"

namespace dezaz::social::clanchat {

namespace {

constexpr std::string_view fakeIdPrefix = "server-";

ChatGatewayResult FakeRefusal() {
    return {ChatGatewayResult::Outcome::Refused};
}

ChatGatewayResult FakeAcceptance(std::optional<ChatMessage> message = {}) {
    return {ChatGatewayResult::Outcome::Accepted, std::move(message)};
}

}  // namespace

void DeterministicFakeChatServer::Seed(ChatMessages messages) {
    for (const ChatMessage& message : messages) {
        Expect(message.serverMessageId, "Fake server messages must be confirmed.");
        const std::string& id = message.serverMessageId->value;
        const int number = id.starts_with(fakeIdPrefix) ? ParseInt(id.substr(fakeIdPrefix.size())).value_or(0) : 0;
        // Seeding "server-12" makes the next number 13; ids of another form count as 0. The number
        // never goes down, so a later seed with lower ids does not cause repeats.
        nextServerNumber_ = std::max(nextServerNumber_, std::int64_t{number} + 1);
    }
    messages_ = std::move(messages);
    reports_.clear();
}

// Held messages are confirmed, so an empty id matches none and gives the end, which
// LoadHistoryAsync uses as the place after the newest message.
ChatMessages::iterator DeterministicFakeChatServer::Find(const std::optional<ChatServerMessageId>& id) {
    return std::ranges::find(messages_, id, &ChatMessage::serverMessageId);
}

Task<Result<ChatHistoryPage>> DeterministicFakeChatServer::LoadHistoryAsync(ChatHistoryQuery query) {
    const auto cursor = Find(query.offsetMessageId);
    // An unknown offset gives an empty page, not a failure.
    if (query.offsetMessageId && cursor == messages_.end()) co_return ChatHistoryPage();
    const bool isNext = query.offsetMessageId && query.direction == ChatHistoryDirection::Next;
    // The cursor's own message is left out. With messages 1 to 5 and a limit of 2, no offset gives
    // 4 and 5, Previous from 4 gives 2 and 3, and Next from 3 gives 4 and 5.
    const auto begin = isNext ? cursor + 1 : std::ranges::prev(cursor, query.limit, messages_.begin());
    const auto end = isNext ? std::ranges::next(begin, query.limit, messages_.end()) : cursor;
    // A page that is exactly full is marked so even if nothing lies beyond it; the following one
    // is then empty.
    co_return ChatHistoryPage{{begin, end}, end - begin == query.limit};
}

Task<ChatGatewayResult> DeterministicFakeChatServer::SendTextAsync(ChatMessage copy) {
    if (std::exchange(rejectNextSend_, false)) co_return FakeRefusal();
    const ChatServerMessageId id(Format("{}{}", fakeIdPrefix, nextServerNumber_++));
    // The client id is kept, so the sender can match the answer to its own copy.
    messages_.push_back(ChatMessage::Confirmed(id, copy.clientMessageId, copy.authorId, copy.content));
    co_return FakeAcceptance(messages_.back());
}

Task<ChatGatewayResult> DeterministicFakeChatServer::EditAsync(ChatMessage edited) {
    const auto stored = Find(edited.serverMessageId);
    // The flag is read first, so it is used up even when the message is not found.
    if (std::exchange(rejectNextEdit_, false) || stored == messages_.end() || !stored->As<TextChatContent>())
        co_return FakeRefusal();
    co_return FakeAcceptance(*stored = stored->EditText(std::get<TextChatContent>(edited.content)));
}

Task<ChatGatewayResult> DeterministicFakeChatServer::DeleteAsync(ChatServerMessageId id) {
    const auto stored = Find(id);
    if (std::exchange(rejectNextDelete_, false) || stored == messages_.end()) co_return FakeRefusal();
    messages_.erase(stored);
    co_return FakeAcceptance();
}

// Reports are kept without looking the id up, and repeated ones are all recorded.
Task<ChatGatewayResult> DeterministicFakeChatServer::ReportAsync(ChatServerMessageId id) {
    if (std::exchange(rejectNextReport_, false)) co_return FakeRefusal();
    reports_.push_back(id);
    co_return FakeAcceptance();
}

}  // namespace dezaz::social::clanchat
