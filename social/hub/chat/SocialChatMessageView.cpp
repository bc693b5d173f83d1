/*
 * Fills a chat row through the base view, then sets the pending marker and the report button.
 */
#include "social/hub/chat/SocialChatMessageView.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::social {

REFLECT(SocialChatMessageView, Base(data::BaseChatMessageView), conflict, reportBtn)

void SocialChatMessageView::Setup(data::SocialChatMessageModel message, Delivery delivery,
                                  data::ReportMessageBtn::Sender sendReport) {
    BaseChatMessageView::Setup(std::move(message));
    conflict->SetActive(delivery == Delivery::Pending);
    // The message was moved away above, so ownership is asked of the view.
    reportBtn->Setup(IsMine() ? nullptr : std::move(sendReport));
}

}  // namespace dezaz::social
