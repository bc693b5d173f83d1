/*
 * Composes the account and channel names of the token-and-channel service and signs the claims for
 * logging in and for joining. Both token makers pass their claims to one signing function, which
 * adds the expiry, encodes the JSON and appends an HMAC-SHA256 keyed with the given key.
 */
#include "realtime/voice/client/VoiceTokens.h"

#include "engine/crypto/Digest.h"
#include "engine/crypto/Encoding.h"
#include "engine/json/JsonNode.h"
#include "engine/loop/Time.h"
#include "realtime/voice/client/VoiceProtocol.h"

namespace dezaz::realtime {
namespace {

std::string SignVoiceClaims(std::string_view key, TimeSpan lifetime, JsonNode claims) {
    // Set before the dump, so that the signature covers the expiry too.
    claims.Set("expires", (Time::UtcNow() + lifetime).ToUnixSeconds());
    const std::string payload = ToBase64Url(claims.Dump());
    // The encoded text is what gets signed, so a token must be checked against that text and not
    // against JSON written anew.
    return payload + "." + ToBase64Url(HmacSha256(key, payload));
}

}  // namespace

std::string VoiceAccountId(std::string_view issuer, std::string_view name, std::string_view domain) {
    return Format("account:{}.{}@{}", issuer, name, domain);
}

std::string VoiceChannelId(std::string_view issuer, std::string_view room, std::string_view domain) {
    return Format("channel:{}.{}@{}", issuer, room, domain);
}

std::string MakeLoginToken(std::string_view key, TimeSpan lifetime, std::string_view accountId) {
    return SignVoiceClaims(key, lifetime, {{"action", voice_protocol::loginAction}, {"account", accountId}});
}

std::string MakeConnectToken(std::string_view key, TimeSpan lifetime, std::string_view accountId,
                             std::string_view channelId) {
    return SignVoiceClaims(key, lifetime,
                           {{"action", voice_protocol::joinAction}, {"account", accountId}, {"channel", channelId}});
}

}  // namespace dezaz::realtime
