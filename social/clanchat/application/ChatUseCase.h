#pragma once

#include "engine/base/Action.h"
#include "engine/base/Object.h"
#include "social/clanchat/application/ChatGateway.h"
#include "social/clanchat/application/ChatSession.h"

namespace dezaz::social::clanchat {

struct ChatSendingAvailability {
    bool isSendingEnabled = true;
    std::string disabledExplanation;
};

// All that the use cases know of the world. The questions are asked anew each time: their answers may change.
struct ChatPorts {
    ChatSession& session;
    ChatGateway& gateway;
    ChatParticipantId currentParticipantId = 0;
    std::function<ChatClientMessageId()> createClientMessageId;
    std::function<bool()> hasVerifiedPhoneNumber;
    std::function<ChatSendingAvailability()> sendingAvailability;
    std::function<bool()> isHistoryReceivingActive;
    Callback<const std::string&> showToast;
};

// An Object, so that what it awaits ends with it.
class ChatUseCase : public Object {
public:
    explicit ChatUseCase(const ChatPorts& ports) : chat(ports) {}

protected:
    const ChatPorts& chat;
};

}  // namespace dezaz::social::clanchat
