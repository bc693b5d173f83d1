#pragma once

#include <set>
#include "social/clanchat/application/ChatUseCase.h"

namespace dezaz::social::clanchat {

// The tasks here fail when the server cannot be had, and leave the session as it was. While the history is switched
// off they do nothing.

// Asks for one page at a time, so that each is merged into what the one before has left.
class ChatHistoryRequestQueue final : public ChatUseCase {
public:
    using ChatUseCase::ChatUseCase;

    // The page is dropped, or never asked for, when the session is cleared meanwhile.
    Task<> Enqueue(ChatHistoryQuery query, Callback<const ChatHistoryPage&> load);

private:
    Task<> tail_;
};

class ChatHistoryUseCase : public ChatUseCase {
public:
    ChatHistoryUseCase(const ChatPorts& ports, ChatHistoryRequestQueue& queue)
        : ChatUseCase(ports), requestQueue(queue) {}

protected:
    ChatHistoryRequestQueue& requestQueue;
};

class ScrollToNewestMessagesUseCase final : public ChatHistoryUseCase {
public:
    using ChatHistoryUseCase::ChatHistoryUseCase;

    Task<> ScrollToNewestAsync();
};

enum class ChatPageNavigationOutcome { AppliedFromCache, FetchedFromGateway, Exhausted };

// Loads what lies beyond the first or the last message in sight, unless the session holds it already.
class LoadChatMessagesUseCase final : public ChatHistoryUseCase {
public:
    LoadChatMessagesUseCase(const ChatPorts& ports, ChatHistoryRequestQueue& queue, ChatHistoryDirection direction);

    // Calls for one cursor share one request.
    Task<ChatPageNavigationOutcome> LoadAsync(const ChatServerMessageId& cursor);

private:
    Task<ChatPageNavigationOutcome> Fetch(ChatServerMessageId cursor);
    ChatPageNavigationOutcome Load(const ChatHistoryPage& page, const ChatServerMessageId& cursor);
    void Reset();

    ChatHistoryDirection direction_;
    std::map<ChatServerMessageId, Task<ChatPageNavigationOutcome>> requestsByCursor_;
    // Only towards the past: behind the newest message there may be more at any time.
    std::set<ChatServerMessageId> exhaustedCursors_;
};

// Fetches what was written while the application was paused.
class ResumeChatHistoryUseCase final : public ChatHistoryUseCase {
public:
    ResumeChatHistoryUseCase(const ChatPorts& ports, ChatHistoryRequestQueue& queue);

    void CapturePrePauseBoundary() { prePauseBoundary_ = chat.session.TryGetNewestConfirmedMessageId(); }
    Task<> ResumeAsync();

private:
    void Reset();

    std::optional<ChatServerMessageId> prePauseBoundary_;
    Task<> resumeRequest_;
};

}  // namespace dezaz::social::clanchat
