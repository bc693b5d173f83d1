#pragma once

#include "server/account/SingleUserDataResponseData.h"

// Signing up and in. A fakeCode that is not empty asks a development server to send exactly that one-time code.
namespace dezaz::server {

struct SignupMobileResponseData : IData {};
struct SigninMobileResponseData : IData {};

struct RefreshTokenResponseData : IData {
    explicit RefreshTokenResponseData(const JsonNode& node) : accessToken(GetString(node, "access")) {}
    const std::string& GetAccessToken() const { return accessToken; }

    std::string accessToken;
};

struct DoesAccountExistResponseData : IData {
    explicit DoesAccountExistResponseData(const JsonNode& node) : doesItExist(GetBoolean(node, "detail", false)) {}
    bool DoesItExist() const { return doesItExist; }

    bool doesItExist;
};

struct SignupGuestRequest final : ProfileRequest {
    SignupGuestRequest(const std::string& deviceId, const std::string& market, int bundleVersion);
};

struct SignInWithUserNamePasswordRequest final : ProfileRequest {
    SignInWithUserNamePasswordRequest(const std::string& userName, const std::string& password);
};

struct SigninGuestWithPasswordTokenRequest final : ProfileRequest {
    SigninGuestWithPasswordTokenRequest(const std::string& deviceId, int market, int bundleVersion,
                                        const std::string& passwordToken);
};

struct SigninWithMobilePasswordTokenRequest final : ProfileRequest {
    SigninWithMobilePasswordTokenRequest(const std::string& mobileNumber, const std::string& passwordToken,
                                         const std::string& version, const std::string& deviceId,
                                         const std::string& zone, int bundleVersion);
    bool MayBeCached() const override { return false; }
};

struct SignupMobileRequest final : GeneralPurposeMainServerRequest<SignupMobileResponseData> {
    SignupMobileRequest(const std::string& mobileNumber, const std::string& deviceId, const std::string& otpMode,
                        const std::string& fakeCode, const std::string& market, int bundleVersion);
};

struct SigninMobileRequest final : GeneralPurposeMainServerRequest<SigninMobileResponseData> {
    SigninMobileRequest(const std::string& mobileNumber, const std::string& deviceId, const std::string& otpMode,
                        const std::string& fakeCode);
};

struct SignupOrSigninMobileVerifyOTPRequest final : ProfileRequest {
    SignupOrSigninMobileVerifyOTPRequest(const std::string& mobileNumber, const std::string& otp,
                                         const std::string& market, int bundleVersion);
};

struct SyncGuestMobileNumberRequest final : ProfileRequest {
    SyncGuestMobileNumberRequest(const std::string& mobileNumber, const std::string& deviceId,
                                 const std::string& otpMode, const std::string& fakeCode);
};

struct VerifyGuestOtpRequest final : ProfileRequest {
    VerifyGuestOtpRequest(const std::string& mobileNumber, const std::string& deviceId, const std::string& otp);
};

struct RefreshTokenRequest final : GeneralPurposeMainServerRequest<RefreshTokenResponseData> {
    RefreshTokenRequest(const std::string& refreshToken, const std::string& deviceId);
    bool MayBeCached() const override { return false; }
};

struct DoesAccountExistWithMobileRequest final : GeneralPurposeMainServerRequest<DoesAccountExistResponseData> {
    explicit DoesAccountExistWithMobileRequest(const std::string& mobileNumber);
};

struct DoesAccountExistWithDeviceIdRequest final : GeneralPurposeMainServerRequest<DoesAccountExistResponseData> {
    explicit DoesAccountExistWithDeviceIdRequest(const std::string& deviceId);
};

}  // namespace dezaz::server
