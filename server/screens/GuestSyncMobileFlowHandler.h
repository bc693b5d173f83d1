#pragma once

#include "server/screens/MobileFlowHandler.h"

namespace dezaz::server {

// Links a guest to a mobile number, after telling him what that means for his account.
class GuestSyncMobileFlowHandler final : public MobileFlowHandler {
public:
    // Shows nothing while a sign-up is half done.
    void StartFlow() override;

private:
    void RequestOtpBasedOnMode(const std::string& phoneNumber) override;
    void SingupGuestByMobile(const std::string& phoneNumber);
    void SetupStepTwo(OtpVerficationStep::Options options) override;
    static void ShowMessagePopup(const std::string& title, const std::string& errorMassage, Action onConfirm);
};

}  // namespace dezaz::server
