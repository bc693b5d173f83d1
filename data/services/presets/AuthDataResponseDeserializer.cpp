#include "data/services/presets/AuthDataResponseDeserializer.h"

#include "data/store/DataFields.h"
#include "data/user/services/FormerAccount.h"
#include "engine/base/Log.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::data {

using server::GetInt;
using server::GetString;

AuthDataResponseDeserializer::AuthDataResponseDeserializer(const JsonNode& data)
    : uid(GetString(data, "uuid")),
      userName(GetString(data, "username")),
      accessToken(GetString(data["credentials"], "access")),
      refreshToken(GetString(data["credentials"], "refresh")),
      jwtToken(GetString(data["credentials"], "jwt")),
      passwordToken(GetString(data["credentials"], "token")),
      mobileNumber(GetString(data, "mobile_number")),
      id(GetString(data, "id")),
      velkorId(GetString(data, "velkor_id")),
      cohortName(GetString(data["cohort"], "name", "NaN")),
      sessionNumber(GetInt(data, "session_number", -1)),
      gameAppId(GetString(data, "app_id")) {
    if (!data.Contains("cohort")) {
        Log::Error("Cohort Check for user: {}\ndata does NOT contain key \"cohort\"\n", id);
    }
    CacheData();
}

// A start that finds a password token signs in with it and has no other way in. Whenever the client is killed, the
// token must therefore be absent or belong to the stored names: an old one goes first, the new one comes last.
void AuthDataResponseDeserializer::CacheData() const {
    if (HasAnyToken() && uid != Field<UUID>().value) {
        Field<PasswordToken>().SetValue("");
        if (!Field<UUID>().value.empty()) ForgetFormerAccount();
    }
    Field<UUID>().SetValue(uid);
    Field<MobileNumber>().SetValue(mobileNumber);
    Field<ConfirmedMobileNumber>().SetValue(mobileNumber);
    Field<ID>().SetValue(id);
    Field<VelkorID>().SetValue(velkorId);
    Field<CohortName>().SetValue(cohortName);
    Field<SessionNumber>().SetValue(sessionNumber);
    Field<UserName>().SetValue(userName);
    if (!gameAppId.empty()) Field<GameAppId>().SetValue(gameAppId);
    // A match result has the shape of a profile but no credentials, and must not sign the player out.
    if (!HasAnyToken()) return;
    Field<AccessToken>().SetValue(accessToken);
    Field<RefreshToken>().SetValue(refreshToken);
    Field<JwtToken>().SetValue(jwtToken);
    Field<PasswordToken>().SetValue(passwordToken);
}

bool AuthDataResponseDeserializer::HasAnyToken() const {
    return !accessToken.empty() || !refreshToken.empty() || !jwtToken.empty() || !passwordToken.empty();
}

}  // namespace dezaz::data
