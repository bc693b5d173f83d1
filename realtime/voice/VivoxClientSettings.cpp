/*
 * Derives the ids and tokens of one login from its values. Each call works them out anew through
 * the shared token helpers, so no result is kept that could go out of step with the fields.
 */
#include "realtime/voice/VivoxClientSettings.h"

#include "data/store/DataFields.h"
#include "realtime/voice/client/VoiceTokens.h"

namespace dezaz::realtime {

VivoxClientSettings::VivoxClientSettings(std::string uId, std::string secretKey, std::string server, std::string domain,
                                         std::string issuer, std::string userName, TimeSpan secretKeyExpirationDuration)
    : uId(std::move(uId)),
      secretKey(std::move(secretKey)),
      server(std::move(server)),
      domain(std::move(domain)),
      issuer(std::move(issuer)),
      userName(std::move(userName)),
      secretKeyExpirationDuration(secretKeyExpirationDuration) {}

// Copies the fields at the time of the call, so a later delivery does not reach settings already
// made. The uId is the same fixed text for everyone.
VivoxClientSettings VivoxClientSettings::FromStore(std::string userName) {
    return {"id",
            data::Field<data::VivoxSecretKey>().value,
            data::Field<data::VivoxServerURI>().value,
            data::Field<data::VivoxDomain>().value,
            data::Field<data::VivoxIssuer>().value,
            std::move(userName),
            voiceTokenLifetime};
}

std::string VivoxClientSettings::AccountId() const {
    return VoiceAccountId(issuer, userName, domain);
}

std::string VivoxClientSettings::ChannelId(const std::string& roomId) const {
    return VoiceChannelId(issuer, roomId, domain);
}

std::string VivoxClientSettings::LoginToken() const {
    return MakeLoginToken(secretKey, secretKeyExpirationDuration, AccountId());
}

// Made from the account and the channel, so each room needs a token of its own, unlike the login
// token, which takes no room.
std::string VivoxClientSettings::ConnectToken(const std::string& roomId) const {
    return MakeConnectToken(secretKey, secretKeyExpirationDuration, AccountId(), ChannelId(roomId));
}

}  // namespace dezaz::realtime
