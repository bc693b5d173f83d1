#include "server/account/SignInRequests.h"

namespace dezaz::server {
namespace {

std::string WithFakeCode(const std::string& path, const std::string& fakeCode) {
    return fakeCode.empty() ? path : path + Link("?fake={}", fakeCode);
}

}  // namespace

// Here alone the server wants the bundle version as a text.
SignupGuestRequest::SignupGuestRequest(const std::string& deviceId, const std::string& market, int bundleVersion)
    : ProfileRequest(
          Post("/api/player/signup/guest/",
               {{"device_id", deviceId}, {"current_bundle", ToText(bundleVersion)}, {"current_market", market}})
              .WithoutToken()) {}

SignInWithUserNamePasswordRequest::SignInWithUserNamePasswordRequest(const std::string& userName,
                                                                     const std::string& password)
    : ProfileRequest(
          Post("/api/player/signin/username/", {{"username", userName}, {"password", password}}).WithoutToken()) {}

SigninGuestWithPasswordTokenRequest::SigninGuestWithPasswordTokenRequest(const std::string& deviceId, int market,
                                                                         int bundleVersion,
                                                                         const std::string& passwordToken)
    : ProfileRequest(Post("/api/player/signin/guest/", {{"device_id", deviceId},
                                                        {"password", passwordToken},
                                                        {"current_market", market},
                                                        {"current_bundle", bundleVersion}})) {}

SigninWithMobilePasswordTokenRequest::SigninWithMobilePasswordTokenRequest(const std::string& mobileNumber,
                                                                           const std::string& passwordToken,
                                                                           const std::string& version,
                                                                           const std::string& deviceId,
                                                                           const std::string& zone, int bundleVersion)
    : ProfileRequest(Post("/api/player/signin/mobile/", {{"mobile_number", mobileNumber},
                                                         {"password", passwordToken},
                                                         {"device_id", deviceId},
                                                         {"bundle_id", bundleVersion}})
                         .WithoutToken()) {
    if (!version.empty()) AppendHeader("version", version);
    if (!zone.empty()) AppendHeader("zone", zone);
}

SignupMobileRequest::SignupMobileRequest(const std::string& mobileNumber, const std::string& deviceId,
                                         const std::string& otpMode, const std::string& fakeCode,
                                         const std::string& market, int bundleVersion)
    : GeneralPurposeMainServerRequest(
          Post(WithFakeCode("/api/player/signup/mobile/", fakeCode), {{"mobile_number", mobileNumber},
                                                                      {"device_id", deviceId},
                                                                      {"otp_mode", otpMode},
                                                                      {"current_market", market},
                                                                      {"current_bundle", bundleVersion}})) {}

SigninMobileRequest::SigninMobileRequest(const std::string& mobileNumber, const std::string& deviceId,
                                         const std::string& otpMode, const std::string& fakeCode)
    : GeneralPurposeMainServerRequest(
          Post(WithFakeCode("/api/player/resend/mobile/", fakeCode),
               {{"mobile_number", mobileNumber}, {"device_id", deviceId}, {"otp_mode", otpMode}})) {}

SignupOrSigninMobileVerifyOTPRequest::SignupOrSigninMobileVerifyOTPRequest(const std::string& mobileNumber,
                                                                           const std::string& otp,
                                                                           const std::string& market, int bundleVersion)
    : ProfileRequest(Post("/api/player/signup/mobile/verify/", {{"mobile_number", mobileNumber},
                                                                {"otp", otp},
                                                                {"current_market", market},
                                                                {"current_bundle", bundleVersion}})) {}

SyncGuestMobileNumberRequest::SyncGuestMobileNumberRequest(const std::string& mobileNumber, const std::string& deviceId,
                                                           const std::string& otpMode, const std::string& fakeCode)
    : ProfileRequest(Post(WithFakeCode("/api/player/guest/sync/", fakeCode),
                          {{"device_id", deviceId}, {"mobile_number", mobileNumber}, {"otp_mode", otpMode}})) {}

VerifyGuestOtpRequest::VerifyGuestOtpRequest(const std::string& mobileNumber, const std::string& deviceId,
                                             const std::string& otp)
    : ProfileRequest(Post("/api/player/signup/mobile/guest_verify/",
                          {{"mobile_number", mobileNumber}, {"device_id", deviceId}, {"otp", otp}})) {}

RefreshTokenRequest::RefreshTokenRequest(const std::string& refreshToken, const std::string& deviceId)
    : GeneralPurposeMainServerRequest(
          Post("/api/player/token/refresh/", {{"refresh", refreshToken}, {"device_id", deviceId}}).WithoutToken()) {}

DoesAccountExistWithMobileRequest::DoesAccountExistWithMobileRequest(const std::string& mobileNumber)
    : GeneralPurposeMainServerRequest(Get(Link("/api/player/exists/mobile/?mobile_number={}", mobileNumber))) {}

DoesAccountExistWithDeviceIdRequest::DoesAccountExistWithDeviceIdRequest(const std::string& deviceId)
    : GeneralPurposeMainServerRequest(Get(Link("/api/player/exists/device_id/?device_id={}", deviceId))) {}

}  // namespace dezaz::server
