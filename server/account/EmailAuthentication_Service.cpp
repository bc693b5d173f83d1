#include "server/account/EmailAuthentication_Service.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/base/Log.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/account/ContactRequests.h"
#include "server/account/UserAccountManager.h"

namespace dezaz::server {

void EmailAuthentication_Service::SendSyncEmailRequest(const std::string& emailAddress, Action onSuccess,
                                                       MessageCallback onFailed) {
    const auto request = std::make_shared<SyncEmailRequest>(emailAddress);
    request->SendRequest(
        IgnoringReply(onSuccess),
        ExplainingFailure(*request, contactInUseStatus, data::DialogTexts::message_emailAlreadyInUsed, onFailed));
}

void EmailAuthentication_Service::SendVerifyOtpRequest(const std::string& emailAddress, const std::string& otpCode,
                                                       Action onSuccess, MessageCallback onFailed) {
    const auto onLinked = Bind(this, [this, onSuccess](const SyncEmailVerifyResponse&) {
        foundation::Events().Propagate(foundation::micro_events::OnUserRegisteredEmail(), this);
        Call(onSuccess);
    });
    const auto onRefused = [onFailed](const std::string& message) {
        Call(onFailed, message);
        // Perhaps only an answer was lost. Then the profile has the address, and the reward.
        foundation::ServiceLocator::Find<UserAccountManager>().GetThisUserProfile({}, {});
    };
    const auto request = std::make_shared<SyncEmailVerifyRequest>(emailAddress, otpCode);
    request->SendRequest(
        onLinked, ExplainingFailure(*request, wrongCodeStatus, data::DialogTexts::message_verifyOTPInvalid, onRefused));
}

void EmailAuthentication_Service::SendChangeEmailRequest(const std::string& emailAddress, Action onSuccess,
                                                         Action onFailed) {
    std::make_shared<ChangeAccountByEmailRequest>(emailAddress, data::Field<data::DeviceID>().value)
        ->SendRequest(IgnoringReply(onSuccess), IgnoringReply(onFailed));
}

void EmailAuthentication_Service::SendVerifyOtpChangeEmailRequest(const std::string& emailAddress,
                                                                  const std::string& otpCode, Action onSuccess,
                                                                  MessageCallback onFailed) {
    const auto onVerified = [onSuccess](const VerifyEmailOtpChangeAccountResponse& account) {
        // The new credentials are stored already, so the switch must be completed whatever the caller does.
        RunLoggingFailure([&] { Call(onSuccess); });
        SwitchAccount(account);
    };
    const auto request = std::make_shared<VerifyEmailOtpChangeAccountRequest>(emailAddress, otpCode);
    request->SendRequest(onVerified, ExplainingFailure(*request, wrongCodeStatus,
                                                       data::DialogTexts::message_verifyOTPInvalid, onFailed));
}

void EmailAuthentication_Service::SwitchAccount(const VerifyEmailOtpChangeAccountResponse& account) {
    using enum data::DataFieldCategory;
    data::LoadingOverlay& overlay = data::Overlay();
    overlay.StopShowingLoadingOverlay();
    overlay.StartShowingLoadingOverlay("بارگزاری حساب کاربری");

    auto& store = foundation::ServiceLocator::Find<data::DataManager>();
    for (const auto category : {CoreAuth, Profile, Flags, Match}) store.WipePersistentDataOfCategory(category);
    for (const auto category : {CoreAuth, Profile, Flags, Match}) store.ReadFieldsDataOfCategory(category);
    // The wipe took the new credentials too; a client that is killed now must still find them.
    account.authData.CacheData();
    data::Field<data::IsUserAuthenticatedProperly>().SetValue(1);
    data::Field<data::IsUserGuest>().SetValue(false);

    foundation::SceneController().RequestToChangeSceneToIntro();
    overlay.StopShowingLoadingOverlay();
}

void EmailAuthentication_Service::DoesThisEmailExist(const std::string& emailAddress, Action onSuccess,
                                                     Action onFailed) {
    std::make_shared<EmailExistRequest>(emailAddress)->SendRequest(IgnoringReply(onSuccess), IgnoringReply(onFailed));
}

void EmailAuthentication_Service::SendGettingRewardRequest() {
    const auto storeIn = [this](RewardDto& reward) {
        return Bind(this, [&reward](const RegisterEmailRewardResponse& reply) {
            reward = {reply.rewardType, reply.rewardAmount};
        });
    };
    std::make_shared<RegisterEmailRewardRequest>()->SendRequest(storeIn(EmailRewardDto), {});
    std::make_shared<RegisterMobileRewardRequest>()->SendRequest(storeIn(MobileRewardDto), {});
}

const LoginFlowMessage* EmailAuthentication_Service::GetMessageDtoForSync() const {
    return LoginMessageTotalDto ? &LoginMessageTotalDto->syncFlowMessage : nullptr;
}

const LoginFlowMessage* EmailAuthentication_Service::GetMessageDtoForChange() const {
    return LoginMessageTotalDto ? &LoginMessageTotalDto->changeFlowMessage : nullptr;
}

class RegisterEmail_ServiceInstaller final : public foundation::AbstractSingleServiceInstaller {
public:
    void Install() override {
        RegisterService(std::make_shared<EmailAuthentication_Service>());
        Log::Info("[RegisterEmail_ServiceInstaller] RegisterEmail_Service Installed");
    }
};
REGISTER_INSTALLER(RegisterEmail_ServiceInstaller)

}  // namespace dezaz::server
