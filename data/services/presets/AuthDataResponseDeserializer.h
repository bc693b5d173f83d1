/*
 * Reads the player's identity and tokens from a reply and stores them as part of its construction.
 */
#pragma once

#include <string>

#include "data/services/presets/BaseDeserializer.h"

namespace dezaz::data {

// Who the player is, and his tokens.
class AuthDataResponseDeserializer final : public BaseDeserializer {
public:
    explicit AuthDataResponseDeserializer(const JsonNode& data);

    void CacheData() const override;

    std::string uid;
    std::string userName;
    std::string accessToken;
    std::string refreshToken;
    std::string jwtToken;
    std::string passwordToken;
    std::string mobileNumber;
    std::string id;
    std::string velkorId;
    // "NaN" when the reply gives no cohort name.
    std::string cohortName;
    // -1 when the reply has no number.
    int sessionNumber;
    // When empty, the value stored earlier is kept.
    std::string gameAppId;

private:
    bool HasAnyToken() const;
};

}  // namespace dezaz::data
