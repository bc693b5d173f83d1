#pragma once

#include "engine/base/Signal.h"
#include "social/clanchat/domain/ChatMessage.h"

namespace dezaz::social::clanchat {

struct ChatHistorySettings {
    // The size of every page.
    int newestPageLimit = 30;
    int maxTimelineItems = 200;
};

// The part of the clan's history that is in memory: an unbroken run of it, and the player's unsent copies. Its order
// is that of delivery; no times are compared.
class ChatSession {
public:
    explicit ChatSession(ChatHistorySettings settings = {});

    const ChatMessages& Timeline() const { return timeline_; }
    int PageSize() const { return settings_.newestPageLimit; }
    bool HasNewerMessagesAvailable() const { return reach_ == Reach::NewerAvailable; }
    // Counts the calls of Clear, so that a late answer can tell that it is for another chat.
    int Generation() const { return generation_; }

    // Null when the timeline does not hold it.
    const ChatMessage* FindConfirmedMessage(const ChatServerMessageId& id) const;
    bool HasConfirmedBefore(const ChatServerMessageId& id) const;
    bool HasConfirmedAfter(const ChatServerMessageId& id) const;
    std::optional<ChatServerMessageId> TryGetNewestConfirmedMessageId() const;

    // A page may be older than what the socket tells while it is under way. What comes between these two calls is
    // therefore laid over the page that is loaded between them.
    void BeginPageRequest() { news_.emplace(); }
    void EndPageRequest();

    // Replaces the timeline. Of the copies, only those stay whose sending is still under way.
    void LoadNewestPage(const ChatMessages& page);
    void LoadPreviousPage(const ChatMessages& page);
    // A page that is not full ends with the clan's newest message.
    void LoadNextPage(const ChatHistoryPage& page, const ChatServerMessageId& boundary);
    // Live messages may have been missed: none is added until a page has closed the gap.
    void MarkNewerMessagesAvailable();
    // Down to the limit, for when the oldest are out of sight. It raises no event.
    void TrimOldest();

    void AddPending(ChatMessage copy);
    void MarkPendingFailed(const ChatMessage& copy);
    // A confirmation takes the place of its copy, whether the reply or the echo brings it first. Behind a gap it
    // cannot: the copy then stays until the next page request ends, and the message comes with its own page.
    void AddOrReconcileConfirmed(const ChatMessage& message);
    void ReceiveLiveConfirmed(const ChatMessage& message);
    void ReplaceConfirmed(const ChatMessage& message);
    void RemoveConfirmed(const ChatServerMessageId& id);

    void Clear();

    Signal<> Changed;
    // Raised before Changed.
    Signal<> Cleared;

private:
    enum class Reach { Unknown, HoldsNewest, NewerAvailable };
    struct News {
        ChatMessages created, updated;
        std::vector<ChatServerMessageId> deleted;
    };

    // Both give -1 for none.
    int FindConfirmedIndex(const ChatServerMessageId& id) const;
    int FindPendingIndex(const ChatMessage& message) const;
    int IndexBehindNewestConfirmed() const;

    void LoadHistoryPage(const ChatMessages& page, const Action& merge);
    void MergeNewerConfirmedMessages(const ChatMessages& page, const ChatServerMessageId& boundary);
    void InsertConfirmed(int index, const ChatMessage& message);
    void ApplyNews(const News& news);
    // These four return whether the timeline has changed.
    bool RemoveCopyOf(const ChatMessage& message);
    bool Place(const ChatMessage& message);
    bool Replace(const ChatMessage& message);
    bool Remove(const ChatServerMessageId& id);

    ChatHistorySettings settings_;
    ChatMessages timeline_;
    Reach reach_ = Reach::Unknown;
    std::optional<News> news_;
    ChatMessages confirmedBehindGap_;
    int generation_ = 0;
};

}  // namespace dezaz::social::clanchat
