/*
 * Fills the rows of the clan chat timeline from presentation items. Bind keeps a copy of the item,
 * sets the sender, time and state parts that the template has, then lets the subclass's
 * BindContent fill in a bubble, a sticker or an event line. Taps go out as signals that carry the
 * kept item or its author. Rows are reused, so a Bind must overwrite what the last item left.
 */
#include "social/clanchat/views/ChatItemViews.h"

#include "data/assets/PlayerGoldenNameTheme.h"
#include "data/user/model/UserAttributeImplementations.h"
#include "data/user/presenters/UserPresenters.h"
#include "engine/base/Strings.h"
#include "engine/graphics/ShowUnlessEmpty.h"
#include "engine/graphics/Theme.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/layout/LayoutElement.h"
#include "shop/inventory/views/ItemVisualView.h"

namespace dezaz::social::clanchat {

namespace {

// Failure comes before pending, and pending before an edit, so an edited item that failed to send
// reads as failed. With none of these the text is empty.
const char* StateTextOf(const ChatTimelineItemPresentation& item) {
    if (item.isFailed) return "ارسال نشده";
    if (item.isPending) return "در حال ارسال";
    return item.isEdited ? "ویرایش شده" : "";
}

ChatMessageBubble::MessageState BubbleStateOf(const ChatTimelineItemPresentation& item) {
    using enum ChatMessageBubble::MessageState;
    if (item.isEdited) return Edited;
    if (item.isPending) return Pending;
    return item.isFailed ? Failed : Normal;
}

}  // namespace

REFLECT(ChatMessageItemUnityViewBase, Base(Component), Optional(messageButton), Optional(avatarPresenter),
        Optional(nameText), Optional(timeText), Optional(stateText), Operation(OnAvatarTap), Operation(OnMessageTap))
REFLECT(ChatMessageBubble, Base(Component), messageText, minimumWidth, minimumEditingWidth, minimumPendingWidth,
        minimumFailedWidth, maximumWidth)
REFLECT(ChatTextMessageItemUnityView, Base(ChatMessageItemUnityViewBase), messageBubble)
REFLECT(ChatStickerRenderer, Base(Component), visual)
REFLECT(ChatStickerMessageItemUnityView, Base(ChatMessageItemUnityViewBase), stickerRenderer)
REFLECT(ChatClanEventItemUnityView, Base(ChatMessageItemUnityViewBase), eventText)

void ChatMessageItemUnityViewBase::Bind(const ChatTimelineItemPresentation& item) {
    item_ = item;
    if (avatarPresenter) BindSender();
    if (timeText) ShowUnlessEmpty(*timeText, ToPersianDigits(item.timeText));
    if (stateText) {
        ShowUnlessEmpty(*stateText, StateTextOf(item));
        // Set on every bind, since a reused row may still be red from a failed message.
        stateText->SetColor(item.isFailed ? Theme::GetColor("red") : timeText->GetColor());
    }
    BindContent(item);
}

void ChatMessageItemUnityViewBase::BindSender() {
    const data::UserAssets worn{std::make_shared<data::UserAvatarAssetImplementation>("", item_.avatarId)};
    avatarPresenter->Setup(data::UserCosmeticImplementation(item_.authorId, worn));
    avatarPresenter->Present();
    nameText->SetText(item_.senderName);
    data::PlayerGoldenNameTheme::Apply(&nameText->GetObject(), item_.senderTheme);
}

void ChatMessageItemUnityViewBase::OnReleaseToPool() {
    item_ = {};
    // The list connects its handlers anew each time it takes a row. Left in place, the old ones
    // would answer a single tap twice.
    AvatarClicked.DisconnectAll();
    MessageClicked.DisconnectAll();
}

void ChatMessageItemUnityViewBase::OnMessageTap() {
    MessageClicked.Emit(item_, messageButton->GetTransform().WorldRect());
}

void ChatMessageBubble::SetMessage(const std::string& text, MessageState state) {
    // A message in Latin letters runs from the left.
    messageText->SetText(Isolate(text));
    // In the order of MessageState, whose value is the index: Pending is 2 and picks
    // minimumPendingWidth, 145 by default.
    const float minimumWidths[] = {minimumWidth, minimumEditingWidth, minimumPendingWidth, minimumFailedWidth};
    LayoutElement& limits = GetObject().EnsureComponent<LayoutElement>();
    limits.SetMinimumSize({minimumWidths[static_cast<int>(state)], -1});
    limits.SetMaximumSize({maximumWidth, -1});
}

void ChatTextMessageItemUnityView::BindContent(const ChatTimelineItemPresentation& item) {
    messageBubble->SetMessage(item.text, BubbleStateOf(item));
}

void ChatStickerRenderer::Render(const std::string& stickerId) {
    // exchange stores the new slug and gives back the old one for the comparison, so binding a row
    // again with its sticker unchanged ends here.
    if (std::exchange(renderedStickerId_, stickerId) == stickerId) return;
    visual->Show(shop::InventoryKind::Sticker, stickerId, shop::ItemVisualView::Motion::Playing);
}

void ChatStickerMessageItemUnityView::OnReleaseToPool() {
    // Forgets the slug, so the next Render calls Show even for the same sticker.
    stickerRenderer->Release();
    ChatMessageItemUnityViewBase::OnReleaseToPool();
}

void ChatClanEventItemUnityView::BindContent(const ChatTimelineItemPresentation& item) {
    eventText->SetText(item.text);
}

}  // namespace dezaz::social::clanchat
