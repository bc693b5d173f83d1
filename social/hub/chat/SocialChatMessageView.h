#pragma once

#include "data/chat/BaseChatMessageView.h"
#include "data/chat/ReportMessageBtn.h"

namespace dezaz::social {

// A row of a private chat. It is set up again when the server has acknowledged a message that was pending.
class SocialChatMessageView final : public data::BaseChatMessageView {
public:
    enum class Delivery { Pending, Acknowledged };

    void Setup(data::SocialChatMessageModel message, Delivery delivery, data::ReportMessageBtn::Sender sendReport);

private:
    REFLECTED(SocialChatMessageView)

    Ref<SceneObject> conflict;
    Ref<data::ReportMessageBtn> reportBtn;
};

}  // namespace dezaz::social
