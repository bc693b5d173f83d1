/*
 * Asks whether to go on with e-mail or mobile, in one of two layouts. Each setup fills the texts,
 * shows its own container and stores an action per choice; the linking layout also shows the
 * rewards. A click on either choice ends in Choose, which closes the popup and runs the stored
 * action.
 */
#include "server/screens/Popup_ChooseEmailOrMobile.h"

#include "data/store/DataFields.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "server/screens/RewardView.h"

namespace dezaz::server {

REFLECT(Popup_ChooseEmailOrMobile, Base(foundation::BasePopup), titleText, messageText, syncScenarioContainer,
        changeScenarioContainer, syncEmailButton, syncMobileButton, emailReward, mobileReward,
        Operation(OnEmailClicked), Operation(OnMobileClicked))

void Popup_ChooseEmailOrMobile::SetupForChangeAccount(const std::string& title, const std::string& message,
                                                      Action emailAction, Action mobileAction) {
    syncScenarioContainer->SetActive(false);
    changeScenarioContainer->SetActive(true);
    titleText->SetText(title);
    messageText->SetText(message);
    onEmail = std::move(emailAction);
    onMobile = std::move(mobileAction);
}

void Popup_ChooseEmailOrMobile::SetupForSyncAccount(const std::string& title, const std::string& message,
                                                    const RewardDto& emailRewardDto, const RewardDto& mobileRewardDto,
                                                    Action emailAction, Action mobileAction) {
    // Reuses the other setup for the texts and actions. That call also shows the change layout, so
    // the containers must be switched after it and not before.
    SetupForChangeAccount(title, message, std::move(emailAction), std::move(mobileAction));
    changeScenarioContainer->SetActive(false);
    syncScenarioContainer->SetActive(true);
    // An address already stored, such as a non-empty SyncedEmail, disables its button, while an
    // empty one leaves it open to choice.
    syncEmailButton->SetInteractable(data::Field<data::SyncedEmail>().value.empty());
    syncMobileButton->SetInteractable(data::Field<data::SyncedMobile>().value.empty());
    emailReward->ShowAmount(emailRewardDto);
    mobileReward->ShowAmount(mobileRewardDto);
}

void Popup_ChooseEmailOrMobile::Choose(const Action& action) {
    // Closes first, so the action starts with this popup already dismissed.
    Dismiss();
    Call(action);
}

}  // namespace dezaz::server
