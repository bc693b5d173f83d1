#include "server/account/ContactRequests.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "engine/base/Strings.h"

namespace dezaz::server {

RegisterEmailRewardResponse::RegisterEmailRewardResponse(const JsonNode& node) {
    const JsonNode& item = node[0]["items"][0];
    Expect(item.IsObject(), "The reply holds no reward");
    rewardAmount = GetInt(item, "amount");
    if (Contains(ToLower(GetString(item["currency"], "name")), "gem")) rewardType = RewardType::Gem;
}

EmailExistRequest::EmailExistRequest(const std::string& email)
    : GeneralPurposeMainServerRequest(Get(Link("/api/player/exists/email/?email={}", email))) {}

SyncEmailRequest::SyncEmailRequest(const std::string& email)
    : GeneralPurposeMainServerRequest(Post("/api/player/sync_email/", {{"email", email}})) {}

SyncEmailVerifyRequest::SyncEmailVerifyRequest(const std::string& email, const std::string& otp)
    : GeneralPurposeMainServerRequest(Post("/api/player/sync_email/verify/", {{"email", email}, {"otp", otp}})) {}

SyncMobileRequest::SyncMobileRequest(const std::string& mobileNumber, const std::string& otpMode)
    : GeneralPurposeMainServerRequest(
          Post("/api/player/sync-mobile-number/", {{"mobile_number", mobileNumber}, {"otp_mode", otpMode}})) {}

SyncMobileVerifyRequest::SyncMobileVerifyRequest(const std::string& mobileNumber, const std::string& otp)
    : ProfileRequest(Post("/api/player/sync-mobile-number-verify/", {{"mobile_number", mobileNumber}, {"otp", otp}})) {}

ChangeAccountByEmailRequest::ChangeAccountByEmailRequest(const std::string& email, const std::string& deviceId)
    : GeneralPurposeMainServerRequest(Post("/api/player/resend/email/", {{"email", email}, {"device_id", deviceId}})) {}

VerifyEmailOtpChangeAccountRequest::VerifyEmailOtpChangeAccountRequest(const std::string& email, const std::string& otp)
    : GeneralPurposeMainServerRequest(Post("/api/player/signup/email/verify/", {{"email", email}, {"otp", otp}})) {}

FailureCallback ExplainingFailure(GeneralPurposeRequest& request, int status, std::string text,
                                  FailureCallback onFailed) {
    // The status handler runs just before the failure callback, and only chooses what that will say.
    const auto message = std::make_shared<std::string>(data::DialogTexts::title_CommonConfigGetFailed);
    request.AddSpecificStatus({status, ""}, [message, text = std::move(text)](const std::string&) { *message = text; });
    return [message, onFailed = std::move(onFailed)](const std::string&) { Call(onFailed, *message); };
}

}  // namespace dezaz::server
