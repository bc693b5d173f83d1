#include "server/account/AccountDialogs.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "engine/loop/Application.h"

namespace dezaz::server {

void AccountDialogs::ShowThrottled() {
    using namespace data::DialogTexts;
    data::OpenMessagePopup().Setup(title_SignupError, message_SignupError, title_SignupErrorConfirmButtontitle);
}

void AccountDialogs::ShowCodeExpired() {
    using namespace data::DialogTexts;
    data::OpenMessagePopup().Setup(title_VerifyOTPExpired, message_verifyOTPExpired, buttonTitle_verifyOTPExpired);
}

Object* AccountDialogs::ShowSignInFailed(Action tryAgain) {
    using namespace data::DialogTexts;
    data::Popup_Message& popup = data::OpenMessagePopup();
    popup.Setup(title_AuthenticationFailed, message_AuthenticationFailed, confirmButtonTitle_AuthenticationFailed,
                CancelButtonTitle_AuthenticationFailed, std::move(tryAgain), Application::Quit);
    popup.DisableBackgroundClose()->DisableBackButton();
    return &popup;
}

}  // namespace dezaz::server
