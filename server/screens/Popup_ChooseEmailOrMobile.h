#pragma once

#include "foundation/ui/BasePopup.h"
#include "server/account/RewardDto.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::server {

class RewardView;

// The first question of linking an account and of changing to another.
class Popup_ChooseEmailOrMobile final : public foundation::BasePopup {
public:
    void SetupForChangeAccount(const std::string& title, const std::string& message, Action emailAction,
                               Action mobileAction);
    // A contact that is linked already cannot be chosen.
    void SetupForSyncAccount(const std::string& title, const std::string& message, const RewardDto& emailRewardDto,
                             const RewardDto& mobileRewardDto, Action emailAction, Action mobileAction);

    // Either closes the popup.
    void OnEmailClicked() { Choose(onEmail); }
    void OnMobileClicked() { Choose(onMobile); }

private:
    REFLECTED(Popup_ChooseEmailOrMobile)

    void Choose(const Action& action);

    Ref<Label> titleText, messageText;
    Ref<SceneObject> syncScenarioContainer, changeScenarioContainer;
    Ref<Button> syncEmailButton, syncMobileButton;
    Ref<RewardView> emailReward, mobileReward;
    Action onEmail, onMobile;
};

}  // namespace dezaz::server
