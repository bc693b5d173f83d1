#pragma once

#include "server/account/RewardDto.h"
#include "server/account/SingleUserDataResponseData.h"

// Linking an e-mail address or a mobile number to the account, and moving to the account that owns an address.
namespace dezaz::server {

struct EmailExistResponse : IData {};
struct SyncEmailResponse : IData {};
struct SyncEmailVerifyResponse : IData {};
struct SyncMobileResponse : IData {};
struct ChangeAccountByEmailResponse : IData {};

// Building it stores the other account's identity and credentials.
struct VerifyEmailOtpChangeAccountResponse : IData {
    explicit VerifyEmailOtpChangeAccountResponse(const JsonNode& node)
        : authData(SingleUserDataResponseData::DescribingAPlayer(node)) {}

    data::AuthDataResponseDeserializer authData;
};

// The first item of the first package. A reply without one cannot be read.
struct RegisterEmailRewardResponse : IData {
    explicit RegisterEmailRewardResponse(const JsonNode& node);

    int rewardAmount = 0;
    RewardType rewardType = RewardType::Coin;
};

struct EmailExistRequest final : GeneralPurposeMainServerRequest<EmailExistResponse> {
    explicit EmailExistRequest(const std::string& email);
};

struct SyncEmailRequest final : GeneralPurposeMainServerRequest<SyncEmailResponse> {
    explicit SyncEmailRequest(const std::string& email);
};

struct SyncEmailVerifyRequest final : GeneralPurposeMainServerRequest<SyncEmailVerifyResponse> {
    SyncEmailVerifyRequest(const std::string& email, const std::string& otp);
};

struct SyncMobileRequest final : GeneralPurposeMainServerRequest<SyncMobileResponse> {
    SyncMobileRequest(const std::string& mobileNumber, const std::string& otpMode);
};

struct SyncMobileVerifyRequest final : ProfileRequest {
    SyncMobileVerifyRequest(const std::string& mobileNumber, const std::string& otp);
};

struct ChangeAccountByEmailRequest final : GeneralPurposeMainServerRequest<ChangeAccountByEmailResponse> {
    ChangeAccountByEmailRequest(const std::string& email, const std::string& deviceId);
};

struct VerifyEmailOtpChangeAccountRequest final : GeneralPurposeMainServerRequest<VerifyEmailOtpChangeAccountResponse> {
    VerifyEmailOtpChangeAccountRequest(const std::string& email, const std::string& otp);
};

struct RegisterEmailRewardRequest final : GeneralPurposeMainServerRequest<RegisterEmailRewardResponse> {
    RegisterEmailRewardRequest()
        : GeneralPurposeMainServerRequest(Get("/api/reward/package/list_with_item/?type=20")) {}
};

struct RegisterMobileRewardRequest final : GeneralPurposeMainServerRequest<RegisterEmailRewardResponse> {
    RegisterMobileRewardRequest()
        : GeneralPurposeMainServerRequest(Get("/api/reward/package/list_with_item/?type=19")) {}
};

// What these requests are refused with, in a body without an error code.
inline constexpr int contactInUseStatus = 409;
inline constexpr int wrongCodeStatus = 403;

// A failure callback for the request that tells onFailed one text for the player: the given one after a refusal with
// that status, and a general one after any other failure.
FailureCallback ExplainingFailure(GeneralPurposeRequest& request, int status, std::string text,
                                  FailureCallback onFailed);

}  // namespace dezaz::server
