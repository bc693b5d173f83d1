#pragma once

#include <utility>

#include "data/user/profile/UserData.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

// The requests that read and change this player's profile. Each is answered with the whole of it.
namespace dezaz::data {

class GetUserDataResponse : public server::IData {
public:
    explicit GetUserDataResponse(const JsonNode& reply);

    const UserData& GetUserData() const { return userData_; }

private:
    UserData userData_;
};

using ProfileRequest = server::GeneralPurposeMainServerRequest<GetUserDataResponse>;

// Image ids by "avatar", "nameplate" and "frame", in the order in which they are sent.
using Cosmetics = std::vector<std::pair<std::string, std::string>>;

struct GetUserDataRequest final : ProfileRequest {
    explicit GetUserDataRequest(const std::string& userId);
};

struct UpdateUserCosmeticDataRequest final : ProfileRequest {
    UpdateUserCosmeticDataRequest(const std::string& userId, const Cosmetics& cosmetics);
};

struct UpdateUserNameThemeVisibilityRequest final : ProfileRequest {
    UpdateUserNameThemeVisibilityRequest(const std::string& userId, bool isNameThemeVisible);
};

// The server may charge the player for this one.
struct UpdateUserProfileNameRequest final : ProfileRequest {
    UpdateUserProfileNameRequest(const std::string& userId, const std::string& profileName);
};

}  // namespace dezaz::data
