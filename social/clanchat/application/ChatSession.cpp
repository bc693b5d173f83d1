/*
 * Holds the chat's timeline, in which confirmed messages and unsent copies stand together, and
 * merges history pages, live messages, edits and deletions into it. reach_ tells whether the
 * timeline extends to the newest message; if it does not, a new message cannot simply be appended,
 * as others may be missing before it. While news_ is set, changes are also recorded there and
 * applied again after a page is merged, since the page may be older than they are. EndPageRequest
 * closes that record. Listeners learn of changes through Changed.
 */
#include "social/clanchat/application/ChatSession.h"

#include <algorithm>
#include "engine/base/Error.h"

namespace dezaz::social::clanchat {

namespace {

bool IsConfirmed(const ChatMessage& message) {
    return message.serverMessageId.has_value();
}

const ChatServerMessageId& ServerIdOf(const ChatMessage& message) {
    Expect(IsConfirmed(message), "Confirmed messages must have a server id.");
    return *message.serverMessageId;
}

// Another member may have chosen the same client id.
bool IsCopyOf(const ChatMessage& copy, const ChatMessage& message) {
    return !IsConfirmed(copy) && copy.clientMessageId == message.clientMessageId && copy.authorId == message.authorId;
}

template <class Test>
int IndexWhere(const ChatMessages& messages, Test test) {
    const auto found = std::ranges::find_if(messages, test);
    // Nothing found gives -1, which callers test for or use in comparisons.
    return found == messages.end() ? -1 : static_cast<int>(found - messages.begin());
}

}  // namespace

ChatSession::ChatSession(ChatHistorySettings settings) : settings_(settings) {
    Expect(settings.newestPageLimit > 0, "Newest page limit must be positive.");
    Expect(settings.maxTimelineItems > 0, "Max timeline items must be positive.");
}

int ChatSession::FindConfirmedIndex(const ChatServerMessageId& id) const {
    return IndexWhere(timeline_, [&](const ChatMessage& each) { return each.serverMessageId == id; });
}

int ChatSession::FindPendingIndex(const ChatMessage& message) const {
    return IndexWhere(timeline_, [&](const ChatMessage& each) { return IsCopyOf(each, message); });
}

int ChatSession::IndexBehindNewestConfirmed() const {
    // Counts from the front to just behind the last confirmed message, 0 if there is none. For two
    // confirmed messages followed by an unsent copy it gives 2, the place where the next confirmed
    // one belongs.
    return static_cast<int>(timeline_.rend() - std::find_if(timeline_.rbegin(), timeline_.rend(), IsConfirmed));
}

const ChatMessage* ChatSession::FindConfirmedMessage(const ChatServerMessageId& id) const {
    const int index = FindConfirmedIndex(id);
    return index < 0 ? nullptr : &timeline_[index];
}

bool ChatSession::HasConfirmedBefore(const ChatServerMessageId& id) const {
    // An unknown id has index -1, so the answer is then false.
    return IndexWhere(timeline_, IsConfirmed) < FindConfirmedIndex(id);
}

bool ChatSession::HasConfirmedAfter(const ChatServerMessageId& id) const {
    return FindConfirmedIndex(id) + 1 < IndexBehindNewestConfirmed();
}

std::optional<ChatServerMessageId> ChatSession::TryGetNewestConfirmedMessageId() const {
    const int behind = IndexBehindNewestConfirmed();
    return behind > 0 ? timeline_[behind - 1].serverMessageId : std::nullopt;
}

void ChatSession::EndPageRequest() {
    news_.reset();
    int dropped = 0;
    // These messages were confirmed but had no place in the timeline. Their unsent copies must go
    // all the same, or they would stay pending. The list is emptied first, and one signal covers
    // all removals.
    for (const ChatMessage& message : std::exchange(confirmedBehindGap_, {})) dropped += RemoveCopyOf(message);
    if (dropped > 0) Changed.Emit();
}

void ChatSession::LoadNewestPage(const ChatMessages& page) {
    LoadHistoryPage(page, [&] {
        // Only pending copies survive; confirmed messages and failed copies are dropped, and the
        // page rebuilds the rest.
        std::erase_if(timeline_,
                      [](const ChatMessage& each) { return each.deliveryState != ChatMessageDeliveryState::Pending; });
        // Takes no more than the last PageSize() messages: of 50 with a page size of 20, it starts
        // at index 30. Each goes behind the newest confirmed one and so before the pending copies.
        for (int index = std::max<int>(0, std::ssize(page) - PageSize()); index < std::ssize(page); ++index) {
            if (!FindConfirmedMessage(ServerIdOf(page[index])))
                InsertConfirmed(IndexBehindNewestConfirmed(), page[index]);
        }
        reach_ = Reach::HoldsNewest;
    });
}

void ChatSession::LoadPreviousPage(const ChatMessages& page) {
    LoadHistoryPage(page, [&] {
        int place = 0;
        for (const ChatMessage& message : page) {
            // The place advances only when something is inserted, which keeps the page's order: a
            // and b loaded before c give a, b, c.
            if (!FindConfirmedMessage(ServerIdOf(message))) InsertConfirmed(place++, message);
        }
        // Leaves only this step; the recorded news are still applied afterwards by
        // LoadHistoryPage.
        if (std::ssize(timeline_) <= settings_.maxTimelineItems) return;
        // Cuts at the newer end, so that the older messages just loaded remain. reach_ then has to
        // say that newer ones must be fetched again.
        timeline_.erase(timeline_.begin() + settings_.maxTimelineItems, timeline_.end());
        reach_ = Reach::NewerAvailable;
    });
}

void ChatSession::LoadNextPage(const ChatHistoryPage& page, const ChatServerMessageId& boundary) {
    LoadHistoryPage(page.messages, [&] {
        MergeNewerConfirmedMessages(page.messages, boundary);
        // A page that is not full has reached the newest message; behind a full one there may be
        // more.
        reach_ = page.isFull ? Reach::NewerAvailable : Reach::HoldsNewest;
        if (page.isFull) {
            // Live messages behind a full page need not follow on it.
            const ChatServerMessageId& last = page.messages.empty() ? boundary : ServerIdOf(page.messages.back());
            const auto behindPage = timeline_.begin() + (FindConfirmedIndex(last) + 1);
            timeline_.erase(std::remove_if(behindPage, timeline_.end(), IsConfirmed), timeline_.end());
        }
        TrimOldest();
    });
}

void ChatSession::LoadHistoryPage(const ChatMessages& page, const Action& merge) {
    Expect(std::ranges::all_of(page, IsConfirmed), "History messages must have a server id.");
    // The state before is kept to compare with, so that a merge with all its steps gives at most
    // one signal, and none if nothing has changed.
    const ChatMessages before = timeline_;
    const bool hadNewerMessages = HasNewerMessagesAvailable();
    merge();
    // Must follow the merge: the page could bring back a message deleted meanwhile, or the old
    // text of an edited one.
    if (news_) ApplyNews(*news_);
    if (timeline_ != before || hadNewerMessages != HasNewerMessagesAvailable()) Changed.Emit();
}

// Each message goes behind the one before it in the page; those that the timeline holds already keep their place.
void ChatSession::MergeNewerConfirmedMessages(const ChatMessages& page, const ChatServerMessageId& boundary) {
    const int boundaryIndex = FindConfirmedIndex(boundary);
    // If the boundary is no longer held, the page goes behind the newest confirmed message.
    int place = boundaryIndex >= 0 ? boundaryIndex + 1 : IndexBehindNewestConfirmed();
    for (const ChatMessage& message : page) {
        if (!FindConfirmedMessage(ServerIdOf(message))) InsertConfirmed(place, message);
        place = FindConfirmedIndex(ServerIdOf(message)) + 1;
    }
}

void ChatSession::InsertConfirmed(int index, const ChatMessage& message) {
    // Inserted before the copy is removed, because the index was determined while the copy was
    // still there.
    timeline_.insert(timeline_.begin() + index, message);
    RemoveCopyOf(message);
}

bool ChatSession::RemoveCopyOf(const ChatMessage& message) {
    return std::erase_if(timeline_, [&](const ChatMessage& each) { return IsCopyOf(each, message); }) > 0;
}

void ChatSession::ApplyNews(const News& news) {
    // New messages are placed only if no gap lies before them. Edits come after them and deletions
    // last, so that both also reach messages that were just placed.
    if (reach_ == Reach::HoldsNewest) {
        for (const ChatMessage& message : news.created) Place(message);
    }
    for (const ChatMessage& message : news.updated) Replace(message);
    for (const ChatServerMessageId& id : news.deleted) Remove(id);
}

void ChatSession::MarkNewerMessagesAvailable() {
    if (std::exchange(reach_, Reach::NewerAvailable) != Reach::NewerAvailable) Changed.Emit();
}

void ChatSession::TrimOldest() {
    // A signed size is needed, as the difference is negative while there is room.
    const auto excess = std::ssize(timeline_) - settings_.maxTimelineItems;
    if (excess > 0) timeline_.erase(timeline_.begin(), timeline_.begin() + excess);
}

void ChatSession::AddPending(ChatMessage copy) {
    Expect(!IsConfirmed(copy), "Pending messages cannot have a server id.");
    timeline_.push_back(std::move(copy));
    Changed.Emit();
}

void ChatSession::MarkPendingFailed(const ChatMessage& copy) {
    const int index = FindPendingIndex(copy);
    // The copy may be gone, for instance because its confirmation has already replaced it.
    if (index < 0) return;
    timeline_[index] = timeline_[index].MarkFailed();
    Changed.Emit();
}

void ChatSession::AddOrReconcileConfirmed(const ChatMessage& message) {
    if (news_) news_->created.push_back(message);
    // The message cannot be placed behind a gap, so it waits for EndPageRequest to remove its
    // copy.
    if (HasNewerMessagesAvailable()) return confirmedBehindGap_.push_back(message);
    if (Place(message)) Changed.Emit();
}

void ChatSession::ReceiveLiveConfirmed(const ChatMessage& message) {
    // A message that confirms one of the pending copies is handled as a confirmation even when the
    // newest messages are not held. Other messages then only mark that there is something newer.
    if (reach_ == Reach::HoldsNewest || FindPendingIndex(message) >= 0) return AddOrReconcileConfirmed(message);
    if (news_) news_->created.push_back(message);
    if (!FindConfirmedMessage(ServerIdOf(message))) MarkNewerMessagesAvailable();
}

void ChatSession::ReplaceConfirmed(const ChatMessage& message) {
    if (news_) news_->updated.push_back(message);
    if (Replace(message)) Changed.Emit();
}

void ChatSession::RemoveConfirmed(const ChatServerMessageId& id) {
    if (news_) news_->deleted.push_back(id);
    if (Remove(id)) Changed.Emit();
}

bool ChatSession::Place(const ChatMessage& message) {
    // The same message can arrive both as a confirmation and live; the second arrival changes
    // nothing.
    if (FindConfirmedMessage(ServerIdOf(message))) return false;
    const int copy = FindPendingIndex(message);
    // Takes the place of its copy, or the end if there is none. In a, copy of x, copy of y,
    // confirming x inserts it at 1 and then removes its copy, which leaves a, x, copy of y.
    InsertConfirmed(copy >= 0 ? copy : static_cast<int>(timeline_.size()), message);
    return true;
}

bool ChatSession::Replace(const ChatMessage& message) {
    const int index = FindConfirmedIndex(ServerIdOf(message));
    if (index >= 0) timeline_[index] = message;
    return index >= 0;
}

bool ChatSession::Remove(const ChatServerMessageId& id) {
    const int index = FindConfirmedIndex(id);
    if (index >= 0) timeline_.erase(timeline_.begin() + index);
    return index >= 0;
}

void ChatSession::Clear() {
    ++generation_;
    // Everything is reset before the first signal, so that listeners find an empty timeline
    // whichever of the two they follow.
    timeline_.clear();
    reach_ = Reach::Unknown;
    news_.reset();
    confirmedBehindGap_.clear();
    Cleared.Emit();
    Changed.Emit();
}

}  // namespace dezaz::social::clanchat
