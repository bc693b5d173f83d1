#pragma once

#include "data/services/presets/ProfileResponseDeserializer.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::server {

// A reply that is this player's whole profile. Building it stores the account, its credentials and its wallet.
class SingleUserDataResponseData : public IData {
public:
    explicit SingleUserDataResponseData(const JsonNode& node) : profileData(DescribingAPlayer(node)) {}

    const data::ProfileResponseDeserializer& GetProfileData() const { return profileData; }

    // Fails for a reply that names no player: storing one would blank the account's identity.
    static const JsonNode& DescribingAPlayer(const JsonNode& node);

private:
    data::ProfileResponseDeserializer profileData;
};

using ProfileRequest = GeneralPurposeMainServerRequest<SingleUserDataResponseData>;

}  // namespace dezaz::server
