#pragma once

#include "engine/tween/Tween.h"
#include "engine/ui/input/PointerEvent.h"
#include "social/clanchat/adapters/ChatTimelineListOutputPort.h"
#include "social/clanchat/views/ChatMessageItemViewPool.h"

namespace dezaz {
class ScrollView;
}  // namespace dezaz

namespace dezaz::social::clanchat {

class ChatMessageToolTip;

// The scrolled timeline. It shares its object with the scroll view, to hear of the player's touches. Its content hangs
// from the bottom, so a list that is at its end stays there when rows or the viewport change.
class ChatMessageListUnityView final : public Component,
                                       public ChatTimelineListOutputPort,
                                       public IDragHandler,
                                       public IWheelHandler {
public:
    // So many views are kept ready, so that a page seldom has to make any.
    void ConfigurePageSize(int pageSize) { inactivePageReserve_ = pageSize; }

    // Also while it is on its way there.
    bool IsAtBottom() const;
    bool IsInTopZone() const;
    void HideMenu();

    void ApplyDelta(const ChatTimelineListDelta& delta, ChatViewportRetention retention) override;
    void ScrollToBottom(ChatScroll scroll) override;
    void SetScrollToBottomButtonVisible(bool visible) override;

    void OnDragPossible(PointerEvent&) override { StopAnimatedScroll(); }
    bool WantsDrag(const PointerEvent&) const override { return false; }
    void OnWheel(PointerEvent&) override { StopAnimatedScroll(); }

    // Only the player's own scrolling raises it, once for each time that he enters the top zone.
    Signal<> ScrolledToTop;
    Signal<bool> AtBottomChanged;
    Signal<ChatViewportMovement> ScrollMovementChanged;
    Signal<const ChatServerMessageId&> ReportClicked, EditClicked, DeleteClicked;
    Signal<const std::string&> CopyClicked;
    Signal<ChatParticipantId> AvatarClicked;

private:
    REFLECTED(ChatMessageListUnityView)
    using View = ChatMessageItemUnityViewBase;
    struct VisibleItemAnchor {
        Ref<View> item;
        float top = 0;
    };

    void OnCreated() override;
    void TakeView(const ChatTimelineItemPresentation& item);
    void ReleaseView(const std::string& viewId);
    void OpenMenu(const ChatTimelineItemPresentation& item, const Rect& place);
    Routine WarmReserve();

    // In the viewport's space.
    Rect RectOf(const View& view) const;
    VisibleItemAnchor CaptureVisibleAnchor() const;
    bool ContentTallerThanViewport() const;
    void OnScrolled();
    void RefreshScrollState();
    void StopAnimatedScroll();

    Ref<ScrollView> scrollRect;
    Ref<SceneObject> poolRoot, scrollToBottomButton;
    Ref<ChatMessageToolTip> chatMessageToolTip;
    Template myTextMessagePrefab, otherTextMessagePrefab, myStickerMessagePrefab, otherStickerMessagePrefab,
        clanEventPrefab;
    int prewarmPerType = 4;
    float bottomThreshold = 0.01f, topThreshold = 0.98f;
    float scrollToBottomDurationSeconds = 0.2f;
    float scrollToBottomButtonHiddenSlideDistance = 24, scrollToBottomButtonVisibilityDuration = 0.2f;

    std::optional<ChatMessageItemViewPool> itemPool_;
    std::map<std::string, Ref<View>> itemsById_;
    std::vector<Ref<View>> orderedItems_;
    int inactivePageReserve_ = 30;
    RoutineHandle reserveWarming_;
    Tween scrollAnimation_, buttonSlide_;
    float buttonRestingY_ = 0, lastScrollPosition_ = 0;
    bool isButtonVisible_ = false, wasAtBottom_ = true, wasInTopZone_ = false;
};

}  // namespace dezaz::social::clanchat
