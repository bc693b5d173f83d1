#pragma once

#include <string>

// The shape of the texts that a server may give for the linking and change-account flows.
namespace dezaz::server {

struct ChooseBetweenEmailOrMobileMessage {
    std::string title, message, emailButtonText, mobileButtonText;
};

struct EnterInputMessage {
    std::string title, placeHolderMessage, message, buttonText;
};

struct EnterOtpMessage {
    std::string title, placeHolderMessage, message, confirmButtonText, resendButtonText;
};

struct LoginFlowMessage {
    ChooseBetweenEmailOrMobileMessage chooseBetweenEmailOrMobileMessage;
    EnterInputMessage enterInputMessage;
    EnterOtpMessage enterOtpMessage;
};

struct LoginMessageTotalDto {
    LoginFlowMessage syncFlowMessage, changeFlowMessage;
};

}  // namespace dezaz::server
