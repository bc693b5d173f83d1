#pragma once

#include "data/chat/BaseChatMessageView.h"
#include "data/chat/ReportMessageBtn.h"
#include "social/hub/api/InMatchChat.h"

namespace dezaz::classic {

class AvatarPresenter;

// A row of a match's chat, with its sender's face, seat and role.
class MessagePresenter final : public data::BaseChatMessageView {
public:
    void Setup(const social::ChatMessage& message, data::ReportMessageBtn::Sender sendReport);

private:
    REFLECTED(MessagePresenter)

    void SetData() override;

    Ref<AvatarPresenter> player;
    Ref<Label> seatNumber, playerName, playerRole;
    Ref<data::ReportMessageBtn> reportButton;
};

}  // namespace dezaz::classic
