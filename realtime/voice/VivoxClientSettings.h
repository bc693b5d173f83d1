/*
 * Holds the values of one login and hands out the ids and tokens made from them. No method changes
 * a single value after construction, so a new user name or key calls for new settings.
 */
#pragma once

#include <string>

#include "engine/base/DateTime.h"

namespace dezaz::realtime {

// What one login to the token-and-channel service needs.
class VivoxClientSettings {
public:
    VivoxClientSettings(std::string uId, std::string secretKey, std::string server, std::string domain,
                        std::string issuer, std::string userName, TimeSpan secretKeyExpirationDuration);
    // With what the server last delivered.
    static VivoxClientSettings FromStore(std::string userName);

    // The references returned here last only as long as this object.
    const std::string& GetServer() const { return server; }
    const std::string& GetIssuer() const { return issuer; }
    const std::string& GetDomain() const { return domain; }
    const std::string& GetUId() const { return uId; }
    const std::string& GetSecretKey() const { return secretKey; }
    const std::string& GetUserName() const { return userName; }
    TimeSpan GetSecretKeyExpirationDuration() const { return secretKeyExpirationDuration; }

    std::string AccountId() const;
    std::string ChannelId(const std::string& roomId) const;
    // Both tokens use the secret key and the duration given at construction.
    std::string LoginToken() const;
    std::string ConnectToken(const std::string& roomId) const;

private:
    std::string uId;
    std::string secretKey;
    std::string server;
    std::string domain;
    std::string issuer;
    std::string userName;
    TimeSpan secretKeyExpirationDuration;
};

}  // namespace dezaz::realtime
