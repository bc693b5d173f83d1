/*
 * Chooses which run of the session's timeline has rows, and sends the list the difference to what
 * it showed before. Each change of the window, by refresh or by paging, computes a range and goes
 * through ApplyWindow, which updates the remembered rows and then informs the list. The rows
 * themselves serve as the memory of where the window is: FindWindow looks their messages up again,
 * as positions shift when the timeline changes.
 */
#include "social/clanchat/adapters/IncrementalChatTimelinePresenter.h"

#include <algorithm>
#include "engine/base/Lists.h"

namespace dezaz::social::clanchat {

namespace {

using Item = ChatTimelineItemPresentation;

// The row of a copy also stands for the message that has confirmed it.
bool StandsFor(const Item& item, const ChatMessage& message) {
    // Once a row has a server id, only that id counts. A row of an unsent copy is matched by
    // author and client id, which the confirmed message still carries.
    if (item.serverMessageId) return item.serverMessageId == message.serverMessageId;
    return item.authorId == message.authorId && item.clientMessageId == message.clientMessageId.value;
}

const Item* FindItem(const std::vector<Item>& items, const std::string& viewId) {
    return FindIf(items, [&](const Item& item) { return item.viewId == viewId; });
}

}  // namespace

std::optional<ChatServerMessageId> IncrementalChatTimelinePresenter::TryGetVisibleServerMessageId(
    ChatHistoryDirection direction) const {
    std::optional<ChatServerMessageId> outermost;
    for (const Item& item : visibleItems_) {
        // The first confirmed row is kept for Previous, while for Next each later one replaces it.
        // Unsent copies are passed over, as they have no server id to page from.
        if (item.serverMessageId && (!outermost || direction == ChatHistoryDirection::Next))
            outermost = item.serverMessageId;
    }
    return outermost;
}

void IncrementalChatTimelinePresenter::Refresh(ChatScroll scroll) {
    const Range newest = SliceEndingAt(TimelineSize());
    if (scroll == ChatScroll::None) {
        // Away from the bottom the window stays on its messages; only when none of them is left
        // does it go to the newest.
        return ApplyWindow(IsFollowingNewest() ? newest : FindWindow().value_or(newest),
                           ChatViewportRetention::PreserveVisibleAnchor);
    }
    // Set before the rows are applied, because the button is decided there. The scroll comes last,
    // when the new rows are in the list.
    isAtBottom_ = true;
    ApplyWindow(newest, ChatViewportRetention::DeferToBottomScroll);
    list_.ScrollToBottom(scroll);
}

void IncrementalChatTimelinePresenter::Navigate(ChatHistoryDirection direction, ChatPageNavigationOutcome outcome) {
    const std::optional<Range> window = FindWindow();
    if (!window || outcome == ChatPageNavigationOutcome::Exhausted) return;
    // Moves by one page while the window spans two, so one page of rows stays in view. With a page
    // size of 20 and a window of 30 to 70, Next gives 50 to 90 and Previous 10 to 50, if the
    // timeline is long enough.
    ApplyWindow(direction == ChatHistoryDirection::Next ? SliceEndingAt(window->end + session_.PageSize())
                                                        : SliceFrom(window->start - session_.PageSize()),
                ChatViewportRetention::PreserveVisibleAnchor);
}

void IncrementalChatTimelinePresenter::SetAtBottom(bool atBottom) {
    isAtBottom_ = atBottom;
    SetButton();
}

void IncrementalChatTimelinePresenter::SetViewportMovement(ChatViewportMovement movement) {
    viewportMovement_ = movement;
    SetButton();
}

IncrementalChatTimelinePresenter::Range IncrementalChatTimelinePresenter::SliceFrom(int start) const {
    start = std::max(0, start);
    return {start, std::min(TimelineSize(), start + ActiveItemCap())};
}

IncrementalChatTimelinePresenter::Range IncrementalChatTimelinePresenter::SliceEndingAt(int end) const {
    // Near the top the range is shorter than the cap: with 25 messages and a cap of 40 it is 0 to
    // 25.
    end = std::min(TimelineSize(), end);
    return {std::max(0, end - ActiveItemCap()), end};
}

std::optional<IncrementalChatTimelinePresenter::Range> IncrementalChatTimelinePresenter::FindWindow() const {
    const ChatMessages& timeline = session_.Timeline();
    std::optional<Range> window;
    for (const Item& item : visibleItems_) {
        const ChatMessage* message = FindIf(timeline, [&](const ChatMessage& each) { return StandsFor(item, each); });
        // Rows whose message is gone are skipped. The others span the window from the lowest to
        // the highest position, so messages that came in between them join it.
        if (!message) continue;
        const int index = static_cast<int>(message - timeline.data());
        window =
            window ? Range{std::min(window->start, index), std::max(window->end, index + 1)} : Range{index, index + 1};
    }
    // A page may have come in between the last message and an unsent copy.
    if (window) window->end = std::min(window->end, window->start + ActiveItemCap());
    return window;
}

void IncrementalChatTimelinePresenter::ApplyWindow(Range range, ChatViewportRetention retention) {
    std::vector<Item> items;
    ChatTimelineListDelta delta;
    for (int index = range.start; index < range.end; ++index) {
        const Item& item = items.emplace_back(timelinePresenter_.PresentMessage(session_.Timeline()[index]));
        const Item* shown = FindItem(visibleItems_, item.viewId);
        // A row that is shown already goes out only if something in it differs.
        if (!shown || *shown != item) (shown ? delta.updatedItems : delta.addedItems).push_back(item);
        delta.orderedViewIds.push_back(item.viewId);
    }
    for (const Item& shown : visibleItems_) {
        if (!FindItem(items, shown.viewId)) delta.removedViewIds.push_back(shown.viewId);
    }
    // Has to be compared before the move below. The comparison covers the order too, so a mere
    // reordering also reaches the list.
    const bool hasChanged = items != visibleItems_;
    // The list calls back while it applies the delta, so everything is settled before.
    visibleItems_ = std::move(items);
    endsWithTimeline_ = range.end == TimelineSize();
    hasNewerMessages_ = !endsWithTimeline_ || session_.HasNewerMessagesAvailable();
    if (hasChanged) list_.ApplyDelta(delta, retention);
    SetButton();
}

void IncrementalChatTimelinePresenter::SetButton() {
    const bool isHeadingDown = ChatViewportState{isAtBottom_, viewportMovement_}.ShowsScrollToBottomButton();
    // At the bottom both conditions are false and the button is hidden. Elsewhere newer messages
    // show it whichever way the player moves.
    list_.SetScrollToBottomButtonVisible(isHeadingDown || (!isAtBottom_ && hasNewerMessages_));
}

}  // namespace dezaz::social::clanchat
