/*
 * Fills a chat row from its message, then tints it and moves it to its writer's side. Setup stores
 * the message before it calls the virtual SetData, so an override can read messageData.
 */
#include "data/chat/BaseChatMessageView.h"

#include "engine/base/Strings.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "server/support/DateTimeTool.h"

namespace dezaz::data {

REFLECT(BaseChatMessageView, Base(Component), Optional(messageText), time, Optional(date), bubble, gap, myMessage,
        opponentMessage)

void BaseChatMessageView::Setup(SocialChatMessageModel message) {
    messageData = std::move(message);
    SetData();
    // A placeholder has no owner and so looks like an opponent's message.
    SetMessageOwner(IsMine());
}

void BaseChatMessageView::SetData() {
    // Only the text and the date may be missing from a row's template; the other parts are used
    // unchecked.
    if (messageText) messageText->SetText(messageData.message);
    const auto [day, clock] = server::DateTimeTool::ConvertDateForChatMessage(messageData.dateTime);
    time->SetText(ToPersianDigits(clock));
    if (date) date->SetText(ToPersianDigits(day));
}

// Rows fill from the right, which is the player's own side.
void BaseChatMessageView::SetMessageOwner(bool isMyMessage) {
    bubble->SetColor(isMyMessage ? myMessage : opponentMessage);
    isMyMessage ? gap->SetAsLastSibling() : gap->SetAsFirstSibling();
}

}  // namespace dezaz::data
