/*
 * Describes a player's public profile and the two services that fetch it, one for each kind of id.
 * A caller awaits SendRequest and has to test the optional before reading the profile.
 */
#pragma once

#include <optional>
#include <string>

#include "engine/async/Task.h"
#include "foundation/locator/Service.h"

namespace dezaz::match {

struct ProfileClan {
    std::string Tag;
    // Empty when the reply has no clan id, so that case stays distinct from an id of 0.
    std::optional<int> Id;
    std::string Role;
};

// What anybody may know of a player.
struct ProfileResponse {
    int Id = 0;
    std::string VelkorId;
    std::string AvatarId;
    std::string ProfileName;
    std::string ProfileTheme;
    int Xp = 0;
    int Cup = 0;
    int CityWins = 0;
    int CityLoses = 0;
    int DezazWins = 0;
    int DezazLoses = 0;
    int MagicianWins = 0;
    int MagicianLoses = 0;
    ProfileClan Clan;
    int MaturityLevel = 0;
    std::string GameAppId;
};

// Both answer with nothing when the profile cannot be had.
class PlayerProfileGetterRequestService : public foundation::Service {
public:
    // Takes the id as text although ProfileResponse holds a number: a player with Id 42 is asked
    // for as "42".
    virtual Task<std::optional<ProfileResponse>> SendRequest(std::string profileId) = 0;
};

class PlayerProfileGetterWithOrganizationIdRequestService : public foundation::Service {
public:
    virtual Task<std::optional<ProfileResponse>> SendRequest(std::string velkorId) = 0;
};

}  // namespace dezaz::match
