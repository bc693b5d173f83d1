/*
 * Turns a stored chat into the values of one row and shows them. ChatRoomItem takes a snapshot of
 * the record, Setup copies it into the widgets, and OnTap either opens the chat or, after a long
 * press, offers to pin or unpin it through the list that holds the row.
 */
#include "social/hub/chat/ChatRoomItemView.h"

#include "data/store/DataFields.h"
#include "data/user/presenters/OtherUserPresenter.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Badge.h"
#include "foundation/ui/UiSound.h"
#include "server/support/DateTimeTool.h"
#include "social/hub/chat/ChatListView.h"
#include "social/hub/chat/model/ChatCache.h"
#include "social/hub/menus/SetupMenuComponent.h"
#include "social/hub/page/SocialPageController.h"

namespace dezaz::social {

// Line breaks in the preview become spaces, so "Hi\nyou" reads "Hi you", and a chat without
// messages gets an empty one. An open chat shows no unread messages, whatever its record counts.
ChatRoomItem::ChatRoomItem(const ChatCache& chat, bool isOpen)
    : opponent{ParseInt(chat.id).value_or(0), chat.name, chat.avatar, chat.profileTheme},
      lastMessage(chat.messages.empty() ? "" : ReplaceAll(chat.lastMessage.message, "\n", " ")),
      time(chat.lastMessage.dateTime),
      unreadCount(isOpen ? 0 : chat.UnreadCount()),
      isPinned(Contains(data::Field<data::PinnedChatRoom>().value, opponent.id)) {}

REFLECT(ChatRoomItemView, Base(Component), player, lastMessage, time, date, notSeenMessages, pinIcon, Operation(OnTap))

void ChatRoomItemView::Setup(const ChatRoomItem& item) {
    opponent_ = item.opponent;
    player->Present(
        data::OtherUserLook{opponent_.id, opponent_.profileName, opponent_.avatarId, opponent_.profileTheme});
    lastMessage->SetText(item.lastMessage);
    const auto [day, clock] = server::DateTimeTool::ConvertDateForChatMessage(item.time);
    time->SetText(ToPersianDigits(clock));
    date->SetText(ToPersianDigits(day));
    notSeenMessages->SetCount(item.unreadCount);
    pinIcon->SetActive(item.isPinned);
}

void ChatRoomItemView::OnTap() {
    SetupMenuComponent& menu = SetupMenuComponent::For(*this);
    if (!menu.WasHeld()) {
        foundation::PlayUiSound(data::SoundType::OpenPopup);
        return SocialPageController::Current()->OpenChat(opponent_);
    }
    auto* list = GetObject().GetComponentInParent<ChatListView>();
    // The wording follows the pin icon, which Setup set from the item. The id is copied because
    // the list reuses rows, and this one may show another chat by the time the entry is chosen.
    menu.Show({{pinIcon->IsActiveSelf() ? "برداشتن سنجاق" : "سنجاق کردن", "icons/pin",
                Bind(list, [list, id = opponent_.id] { list->PinUnpin(id); })}});
}

}  // namespace dezaz::social
