/*
 * Shows the timeline as pooled rows in a scroll view and keeps the player's place while rows come
 * and go. ApplyDelta releases, rebinds and adds rows, lays them out at once and, when asked to
 * keep the place, shifts the content back to a remembered row. Scrolling, by hand or animated,
 * passes through RefreshScrollState, which compares the position with the last one and emits the
 * changes. A vertical position of 0 is the bottom.
 */
#include "social/clanchat/views/ChatMessageListUnityView.h"

#include "engine/async/Waits.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/layout/Layout.h"
#include "engine/ui/widgets/ScrollView.h"
#include "social/clanchat/views/ChatMessageToolTip.h"

namespace dezaz::social::clanchat {

REFLECT(ChatMessageListUnityView, Base(Component), scrollRect, poolRoot, scrollToBottomButton, chatMessageToolTip,
        myTextMessagePrefab, otherTextMessagePrefab, myStickerMessagePrefab, otherStickerMessagePrefab, clanEventPrefab,
        prewarmPerType, bottomThreshold, topThreshold, scrollToBottomDurationSeconds,
        scrollToBottomButtonHiddenSlideDistance, scrollToBottomButtonVisibilityDuration)

void ChatMessageListUnityView::OnCreated() {
    itemPool_.emplace(
        ChatMessageItemViewPool::Prefabs{myTextMessagePrefab, otherTextMessagePrefab, myStickerMessagePrefab,
                                         otherStickerMessagePrefab, clanEventPrefab},
        *poolRoot, prewarmPerType);
    scrollRect->onValueChanged.Connect(this, [this](Vec2) { OnScrolled(); });
    Transform& button = scrollToBottomButton->GetTransform();
    // Read before the button is moved to its hidden place; later slides are reckoned from it.
    buttonRestingY_ = button.AnchoredPosition().y;
    button.SetAnchoredPosition(button.AnchoredPosition() - Vec2{0, scrollToBottomButtonHiddenSlideDistance});
    scrollToBottomButton->SetActive(false);
}

void ChatMessageListUnityView::ApplyDelta(const ChatTimelineListDelta& delta, ChatViewportRetention retention) {
    const bool keepsPlace = retention == ChatViewportRetention::PreserveVisibleAnchor;
    // A running scroll would go on writing the position and undo the shift below.
    scrollAnimation_.Kill();
    for (const std::string& viewId : delta.removedViewIds) ReleaseView(viewId);
    for (const ChatTimelineItemPresentation& item : delta.updatedItems) {
        // at throws for an unknown id, so updatedItems may name only rows that are shown and not
        // removed by the same delta.
        const ChatTimelineItemPresentation& shown = itemsById_.at(item.viewId)->BoundItem();
        // Such a row needs another template. Rebinding it would also send it to the wrong pool on
        // release.
        if (shown.kind != item.kind || shown.isMine != item.isMine) ReleaseView(item.viewId);
    }
    // The rows that stay have not moved yet: nothing has been laid out since.
    const VisibleItemAnchor anchor = keepsPlace ? CaptureVisibleAnchor() : VisibleItemAnchor();
    for (const ChatTimelineItemPresentation& item : delta.updatedItems)
        itemsById_.contains(item.viewId) ? itemsById_.at(item.viewId)->Bind(item) : TakeView(item);
    for (const ChatTimelineItemPresentation& item : delta.addedItems) TakeView(item);

    orderedItems_.clear();
    for (const std::string& viewId : delta.orderedViewIds) {
        orderedItems_.push_back(itemsById_.at(viewId));
        orderedItems_.back()->GetObject().SetSiblingIndex(static_cast<int>(orderedItems_.size()) - 1);
    }
    Layout::Now(scrollRect->Content());
    // If the anchor's top was at 200 and now lies at 140, the content moves by 60 and the row
    // stays where the player saw it.
    if (anchor.item) scrollRect->Shift({0, anchor.top - RectOf(*anchor.item).Max().y});
    if (orderedItems_.empty()) HideMenu();
    if (!reserveWarming_.IsRunning()) reserveWarming_ = StartRoutine(WarmReserve());

    // What the delta has moved is no movement of the player's.
    lastScrollPosition_ = scrollRect->NormalizedPosition().y;
    // The step is now 0, so this reports Stationary, yet it still tells of a bottom reached or
    // left.
    if (keepsPlace) RefreshScrollState();
}

void ChatMessageListUnityView::TakeView(const ChatTimelineItemPresentation& item) {
    View& view = itemPool_->Get(item, scrollRect->Content());
    view.AvatarClicked.Connect(this, [this](ChatParticipantId author) { AvatarClicked.Emit(author); });
    view.MessageClicked.Connect(this, &ChatMessageListUnityView::OpenMenu);
    itemsById_[item.viewId] = &view;
}

void ChatMessageListUnityView::ReleaseView(const std::string& viewId) {
    // A copy, since the erase destroys the one in the map. The row leaves both collections before
    // its release empties the item, which WarmOne reads from the shown rows.
    const Ref<View> view = itemsById_.at(viewId);
    itemsById_.erase(viewId);
    RemoveFirst(orderedItems_, view);
    itemPool_->Release(*view);
}

void ChatMessageListUnityView::OpenMenu(const ChatTimelineItemPresentation& item, const Rect& place) {
    ChatMessageToolTip::Actions actions;
    const auto raise = [&](Signal<const ChatServerMessageId&>& clicked) {
        // The id is copied: item belongs to the row, which may be bound anew while the menu is
        // open. An item that allows any of these actions must have a server id.
        return Bind(this, [&clicked, id = *item.serverMessageId] { clicked.Emit(id); });
    };
    if (item.canDelete) actions.deleteAction = raise(DeleteClicked);
    if (item.canEdit) actions.editAction = raise(EditClicked);
    if (item.canReport) actions.reportAction = raise(ReportClicked);
    if (item.kind == ChatTimelineItemKind::Text)
        actions.copyAction = Bind(this, [this, text = item.text] { CopyClicked.Emit(text); });
    if (item.canDelete || item.canReport || actions.copyAction) chatMessageToolTip->Setup(place, actions);
}

void ChatMessageListUnityView::HideMenu() {
    chatMessageToolTip->Hide();
}

Routine ChatMessageListUnityView::WarmReserve() {
    // Waits a frame before each view, so the making is spread out. It reads orderedItems_ afresh
    // each time, so a delta that comes meanwhile is taken into account.
    do {
        co_await NextFrame();
    } while (itemPool_->WarmOne(orderedItems_, inactivePageReserve_));
}

Rect ChatMessageListUnityView::RectOf(const View& view) const {
    const Transform& row = view.GetTransform();
    // From the row to the content, then to the viewport, which holds only while each is the direct
    // child of the next.
    return scrollRect->Content().GetTransform().LocalToParent().Apply(row.LocalToParent().Apply(row.LocalRect()));
}

ChatMessageListUnityView::VisibleItemAnchor ChatMessageListUnityView::CaptureVisibleAnchor() const {
    const Rect viewport = scrollRect->Viewport().GetTransform().LocalRect();
    for (const Ref<View>& view : orderedItems_) {
        const Rect row = RectOf(*view);
        // In a viewport from 0 to 800, a row from 810 to 900 is passed over and one from 700 to
        // 810 is taken, with 810 as its top.
        if (row.Max().y >= viewport.Min().y && row.Min().y <= viewport.Max().y) return {view, row.Max().y};
    }
    return {};
}

bool ChatMessageListUnityView::ContentTallerThanViewport() const {
    return scrollRect->Content().GetTransform().Size().y > scrollRect->Viewport().GetTransform().Size().y + 1;
}

bool ChatMessageListUnityView::IsAtBottom() const {
    return scrollAnimation_.IsActive() || !ContentTallerThanViewport() ||
           scrollRect->NormalizedPosition().y <= bottomThreshold;
}

bool ChatMessageListUnityView::IsInTopZone() const {
    return !IsAtBottom() && scrollRect->NormalizedPosition().y >= topThreshold;
}

void ChatMessageListUnityView::OnScrolled() {
    // Asked before RefreshScrollState overwrites wasInTopZone_.
    const bool entersTopZone = !wasInTopZone_ && IsInTopZone();
    RefreshScrollState();
    if (entersTopZone) ScrolledToTop.Emit();
}

void ChatMessageListUnityView::RefreshScrollState() {
    using enum ChatViewportMovement;
    const float position = scrollRect->NormalizedPosition().y;
    // Going from 0.4 to 0.3 gives a negative step, which is Downward.
    const float step = position - std::exchange(lastScrollPosition_, position);
    wasInTopZone_ = IsInTopZone();
    ScrollMovementChanged.Emit(step < 0 ? Downward : step > 0 ? Upward : Stationary);
    // Last, since its listener may bring the next delta.
    if (std::exchange(wasAtBottom_, IsAtBottom()) != IsAtBottom()) AtBottomChanged.Emit(wasAtBottom_);
}

void ChatMessageListUnityView::ScrollToBottom(ChatScroll scroll) {
    // Killed first, because IsAtBottom is true for as long as an animation runs and would turn the
    // new scroll into a jump.
    scrollAnimation_.Kill();
    if (scroll == ChatScroll::Animated && !IsAtBottom()) {
        scrollAnimation_ = Tweens::FromTo(this, scrollRect->NormalizedPosition().y, 0.f, scrollToBottomDurationSeconds,
                                          [this](float position) { scrollRect->SetVerticalPosition(position); })
                               .SetEase(Ease::OutQuad)
                               .InRealTime();
    } else {
        scrollRect->SetVerticalPosition(0);
    }
    RefreshScrollState();
}

void ChatMessageListUnityView::StopAnimatedScroll() {
    if (!scrollAnimation_.IsActive()) return;
    scrollAnimation_.Kill();
    RefreshScrollState();
}

void ChatMessageListUnityView::SetScrollToBottomButtonVisible(bool visible) {
    if (std::exchange(isButtonVisible_, visible) == visible) return;
    buttonSlide_.Kill();
    // Active in both directions, so that the slide out can be seen; OnComplete switches it off
    // afterwards.
    scrollToBottomButton->SetActive(true);
    const float y = buttonRestingY_ - (visible ? 0 : scrollToBottomButtonHiddenSlideDistance);
    buttonSlide_ = Tweens::AnchoredMoveY(*scrollToBottomButton, y, scrollToBottomButtonVisibilityDuration)
                       .SetEase(visible ? Ease::OutCubic : Ease::InCubic)
                       .OnComplete(Bind(this, [this] { scrollToBottomButton->SetActive(isButtonVisible_); }));
}

}  // namespace dezaz::social::clanchat
