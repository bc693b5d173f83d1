/*
 * Fetches pages of the chat's history from the gateway and merges them into the session, one at a
 * time. A use case first decides whether a page is needed, then hands a query and a callback to
 * the request queue, which waits for its turn, asks the gateway and runs the callback on the
 * answer. The use cases of one session need the same queue, or their pages would overlap. When the
 * session is cleared, requests under way leave it alone, and remembered cursors and boundaries are
 * forgotten.
 */
#include "social/clanchat/application/HistoryUseCases.h"

#include "engine/async/Promise.h"
#include "engine/async/Waits.h"

namespace dezaz::social::clanchat {

Task<> ChatHistoryRequestQueue::Enqueue(ChatHistoryQuery query, Callback<const ChatHistoryPage&> load) {
    const int generation = chat.session.Generation();
    // Dropped however this task ends, which lets the next one begin.
    const Promise<> turn;
    // Each call waits for the one before it and leaves its own turn as the new tail: with A
    // running, B waits for A and C for B.
    const Task<> before = std::exchange(tail_, turn.GetTask());
    co_await Until([before] { return before.IsDone(); });
    if (generation != chat.session.Generation()) co_return;

    chat.session.BeginPageRequest();
    const Result<ChatHistoryPage> page = co_await chat.gateway.LoadHistoryAsync(query);
    if (generation != chat.session.Generation()) co_return;
    if (page) load(*page);
    // Needed after a failed answer too, and before Expect throws, since the news gathered since
    // BeginPageRequest would otherwise stay waiting.
    chat.session.EndPageRequest();
    Expect(page, "{}", page.Message());
}

Task<> ScrollToNewestMessagesUseCase::ScrollToNewestAsync() {
    if (!chat.isHistoryReceivingActive()) return {};
    const auto load = [this](const ChatHistoryPage& page) { chat.session.LoadNewestPage(page.messages); };
    return requestQueue.Enqueue({.limit = chat.session.PageSize()}, Bind(this, load));
}

LoadChatMessagesUseCase::LoadChatMessagesUseCase(const ChatPorts& ports, ChatHistoryRequestQueue& queue,
                                                 ChatHistoryDirection direction)
    : ChatHistoryUseCase(ports, queue), direction_(direction) {
    chat.session.Cleared.Connect(this, &LoadChatMessagesUseCase::Reset);
}

Task<ChatPageNavigationOutcome> LoadChatMessagesUseCase::LoadAsync(const ChatServerMessageId& cursor) {
    // Only a running request is shared. A finished one is forgotten, so that the next call looks
    // at the session again.
    std::erase_if(requestsByCursor_, [](const auto& request) { return request.second.IsDone(); });
    // The check comes first because emplace would have Fetch called even for a cursor that is
    // already there.
    if (!requestsByCursor_.contains(cursor)) requestsByCursor_.emplace(cursor, Fetch(cursor));
    return requestsByCursor_.at(cursor);
}

Task<ChatPageNavigationOutcome> LoadChatMessagesUseCase::Fetch(ChatServerMessageId cursor) {
    auto outcome = ChatPageNavigationOutcome::AppliedFromCache;
    const bool isHeld = direction_ == ChatHistoryDirection::Next ? chat.session.HasConfirmedAfter(cursor)
                                                                 : chat.session.HasConfirmedBefore(cursor);
    if (isHeld || !chat.isHistoryReceivingActive()) co_return outcome;
    if (exhaustedCursors_.contains(cursor)) co_return ChatPageNavigationOutcome::Exhausted;
    const Task<> request =
        requestQueue.Enqueue({cursor, direction_, chat.session.PageSize()},
                             Bind(this, [&](const ChatHistoryPage& page) { outcome = Load(page, cursor); }));
    co_await request;
    co_return outcome;
}

ChatPageNavigationOutcome LoadChatMessagesUseCase::Load(const ChatHistoryPage& page,
                                                        const ChatServerMessageId& cursor) {
    // The newest page has replaced the timeline meanwhile, and this one would not join on to it.
    if (!chat.session.FindConfirmedMessage(cursor)) return ChatPageNavigationOutcome::AppliedFromCache;
    if (direction_ == ChatHistoryDirection::Next) {
        chat.session.LoadNextPage(page, cursor);
    } else if (page.messages.empty()) {
        // An empty page means the start of the history. A later call with this cursor gets
        // Exhausted without another request.
        exhaustedCursors_.insert(cursor);
        return ChatPageNavigationOutcome::Exhausted;
    } else {
        chat.session.LoadPreviousPage(page.messages);
    }
    return ChatPageNavigationOutcome::FetchedFromGateway;
}

void LoadChatMessagesUseCase::Reset() {
    requestsByCursor_.clear();
    exhaustedCursors_.clear();
}

ResumeChatHistoryUseCase::ResumeChatHistoryUseCase(const ChatPorts& ports, ChatHistoryRequestQueue& queue)
    : ChatHistoryUseCase(ports, queue) {
    chat.session.Cleared.Connect(this, &ResumeChatHistoryUseCase::Reset);
}

Task<> ResumeChatHistoryUseCase::ResumeAsync() {
    if (!resumeRequest_.IsDone()) return resumeRequest_;
    // A page behind a message that has left the timeline would have no place in it.
    if (prePauseBoundary_ && !chat.session.FindConfirmedMessage(*prePauseBoundary_)) CapturePrePauseBoundary();
    // While the history is switched off the boundary is kept, so a later call can still use it.
    if (!prePauseBoundary_ || !chat.isHistoryReceivingActive()) return {};
    // Spent here: once this request is done, another call asks for nothing until a boundary is
    // captured anew.
    const ChatServerMessageId boundary = *std::exchange(prePauseBoundary_, std::nullopt);
    return resumeRequest_ = requestQueue.Enqueue({boundary, ChatHistoryDirection::Next, chat.session.PageSize()},
                                                 Bind(this, [this, boundary](const ChatHistoryPage& page) {
                                                     chat.session.LoadNextPage(page, boundary);
                                                 }));
}

void ResumeChatHistoryUseCase::Reset() {
    prePauseBoundary_.reset();
    // Otherwise ResumeAsync could hand out the old chat's request while that is still running.
    resumeRequest_ = {};
}

}  // namespace dezaz::social::clanchat
