/*
 * Describes what the presenter tells the list: which rows changed, how to treat the viewport and
 * whether the button to the bottom shows.
 */
#pragma once

#include "social/clanchat/adapters/ChatTimelinePresenter.h"

namespace dezaz::social::clanchat {

enum class ChatViewportMovement { Stationary, Upward, Downward };
enum class ChatViewportRetention { PreserveVisibleAnchor, DeferToBottomScroll };
enum class ChatScroll { None, Jump, Animated };

// A row that stays the same appears only in orderedViewIds; a confirmed copy changes its view id
// and so comes as one removed and one added row.
struct ChatTimelineListDelta {
    std::vector<std::string> removedViewIds;
    std::vector<ChatTimelineItemPresentation> addedItems;
    std::vector<ChatTimelineItemPresentation> updatedItems;
    // Of the whole list, from the top.
    std::vector<std::string> orderedViewIds;
};

class ChatTimelineListOutputPort {
public:
    virtual ~ChatTimelineListOutputPort() = default;

    virtual void ApplyDelta(const ChatTimelineListDelta& delta, ChatViewportRetention retention) = 0;
    virtual void ScrollToBottom(ChatScroll scroll) = 0;
    virtual void SetScrollToBottomButtonVisible(bool visible) = 0;
};

}  // namespace dezaz::social::clanchat
