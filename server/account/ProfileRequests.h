#pragma once

#include "server/account/OtherUserProfileDataStructure.h"
#include "server/account/SingleUserDataResponseData.h"

namespace dezaz::server {

struct RefreshFCMTokenResponseData : IData {};

struct GetEditProfileNameCostResponseData : IData {
    explicit GetEditProfileNameCostResponseData(const JsonNode& node)
        : changeProfileCost(GetInt(node, "amount", 1000)) {}
    int GetChangeProfileCost() const { return changeProfileCost; }

    int changeProfileCost;
};

class OtherUserProfileResponseData : public IData {
public:
    explicit OtherUserProfileResponseData(const JsonNode& node);

    const OtherUserProfileDataStructure& GetOtherProfileData() const { return profile_; }
    // None when the profile's "clan" is null.
    static std::optional<std::string> ReadClanTagNameFrom(const JsonNode& node);

private:
    OtherUserProfileDataStructure profile_;
};

struct GetThisUserProfileInfoRequest final : ProfileRequest {
    explicit GetThisUserProfileInfoRequest(const std::string& playerId);
};

struct GetOtherUserProfileInfoRequest final : GeneralPurposeMainServerRequest<OtherUserProfileResponseData> {
    explicit GetOtherUserProfileInfoRequest(const std::string& playerId);
};

// Sends only what is given: a name or an avatar that is not empty, an age range other than noAgeRange.
struct EditProfileDataRequest final : ProfileRequest {
    static constexpr int noAgeRange = -1;

    EditProfileDataRequest(const std::string& playerId, const std::string& profileName, const std::string& avatarId,
                           int ageRange = noAgeRange, std::optional<bool> isSearchable = std::nullopt);
};

struct EditProfileNameRequest final : ProfileRequest {
    EditProfileNameRequest(const std::string& playerId, const std::string& profileName);
};

struct GetEditProfileNameCostRequest final : GeneralPurposeMainServerRequest<GetEditProfileNameCostResponseData> {
    explicit GetEditProfileNameCostRequest(const std::string& playerId);
};

// Registers the device for push messages.
struct RefreshFCMTokenRequest final : GeneralPurposeMainServerRequest<RefreshFCMTokenResponseData> {
    enum class Type { ios, android, web };

    RefreshFCMTokenRequest(const std::string& profileName, const std::string& deviceId, const std::string& pushToken);
};
REFLECT_ENUM(RefreshFCMTokenRequest::Type, ios, android, web)

// A report that nobody waits for: its success callback is never called.
struct SetMarketRequest final : GeneralPurposeMainServerRequest<> {
    SetMarketRequest(const std::string& market, int bundleVersion);
    void ManageSucceedResponse(const JsonNode&) override {}
};

}  // namespace dezaz::server
