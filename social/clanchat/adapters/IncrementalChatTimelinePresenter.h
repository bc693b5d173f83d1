#pragma once

#include "social/clanchat/adapters/ChatTimelineListOutputPort.h"
#include "social/clanchat/application/HistoryUseCases.h"

namespace dezaz::social::clanchat {

// The window of the timeline that has rows: at most two pages in a run. It follows the newest messages while the
// list is at its bottom, stays where it is otherwise, and tells the list only what has changed.
class IncrementalChatTimelinePresenter {
public:
    IncrementalChatTimelinePresenter(const ChatSession& session, ChatTimelinePresenter timelinePresenter,
                                     ChatTimelineListOutputPort& list)
        : session_(session), timelinePresenter_(timelinePresenter), list_(list) {}

    int VisibleItemCount() const { return static_cast<int>(visibleItems_.size()); }
    // Behind the window, in the session or on the server.
    bool HasNewerMessagesAvailable() const { return hasNewerMessages_; }
    // The player has the last message of the session before him.
    bool IsFollowingNewest() const { return isAtBottom_ && endsWithTimeline_; }
    // The cursor for paging that way: the outermost confirmed message of the window.
    std::optional<ChatServerMessageId> TryGetVisibleServerMessageId(ChatHistoryDirection direction) const;

    // With a scroll, the window goes to the newest messages.
    void Refresh(ChatScroll scroll);
    // Moves the window by a page over what the session holds.
    void Navigate(ChatHistoryDirection direction, ChatPageNavigationOutcome outcome);

    void SetAtBottom(bool atBottom);
    void SetViewportMovement(ChatViewportMovement movement);

private:
    // Positions in the timeline; the end lies behind the last.
    struct Range {
        int start = 0, end = 0;
    };

    int TimelineSize() const { return static_cast<int>(session_.Timeline().size()); }
    int ActiveItemCap() const { return 2 * session_.PageSize(); }
    Range SliceFrom(int start) const;
    Range SliceEndingAt(int end) const;
    // Where the rows' messages now lie; none when they are all gone.
    std::optional<Range> FindWindow() const;
    void ApplyWindow(Range range, ChatViewportRetention retention);
    void SetButton();

    const ChatSession& session_;
    ChatTimelinePresenter timelinePresenter_;
    ChatTimelineListOutputPort& list_;
    std::vector<ChatTimelineItemPresentation> visibleItems_;
    bool isAtBottom_ = true;
    bool endsWithTimeline_ = true;
    bool hasNewerMessages_ = false;
    ChatViewportMovement viewportMovement_ = ChatViewportMovement::Stationary;
};

// Whether a list that has nothing unseen below offers the way to its bottom: only while the player heads there.
struct ChatViewportState {
    bool ShowsScrollToBottomButton() const { return !isAtNewestMessage && movement == ChatViewportMovement::Downward; }

    bool isAtNewestMessage = true;
    ChatViewportMovement movement = ChatViewportMovement::Stationary;
};

}  // namespace dezaz::social::clanchat
