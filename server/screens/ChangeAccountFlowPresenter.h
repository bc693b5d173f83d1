#pragma once

#include "engine/scene/Component.h"

namespace dezaz::server {

// Moves this device to an account whose e-mail address or mobile number the player proves to be his.
class ChangeAccountFlowPresenter final : public Component {
public:
    void StartChangeAccountFlow();

private:
    static void OpenEmailEnterPopup();
    static void OpenEnterEmailOtpPopup(const std::string& email);
    static void OpenMobileEnterPopup();
    static void OnNumberChecked(const std::string& phoneNumber, const std::string& otpMode, bool exists);
    static void OpenMobileOtpEnterPopup(const std::string& phoneNumber, const std::string& otpMode);
    static void RestartAsOtherAccount();
};

}  // namespace dezaz::server
