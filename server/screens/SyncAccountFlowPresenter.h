#pragma once

#include "engine/scene/Component.h"
#include "server/account/RewardDto.h"

namespace dezaz::server {

// Links an e-mail address or a mobile number to the player's account, and presents the reward for it. A run keeps
// the rewards that it began with.
class SyncAccountFlowPresenter final : public Component {
public:
    void StartSyncAccountFlow();

private:
    static void OpenEmailEnterPopup(RewardDto reward);
    static void OpenEnterEmailOtpPopup(RewardDto reward, const std::string& email);
    static void OpenMobileEnterPopup(RewardDto reward);
    static void OnNumberChecked(RewardDto reward, const std::string& phoneNumber, const std::string& otpMode,
                                bool exists);
    static void OpenMobileOtpEnterPopup(RewardDto reward, const std::string& phoneNumber, const std::string& otpMode);
    static void OnLinked(RewardDto reward, const char* toast);
};

}  // namespace dezaz::server
