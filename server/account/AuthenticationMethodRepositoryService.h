#pragma once

#include <string>
#include <vector>

#include "engine/reflect/Enum.h"
#include "foundation/locator/Service.h"

namespace dezaz::server {

enum class AuthenticationMethod { None, Sms, Bale, UserPassword };
REFLECT_ENUM(AuthenticationMethod, None, Sms, Bale, UserPassword)

// The method as the "otp_mode" of a code request; empty for None.
std::string ResolveAuthNameBasedOnType(AuthenticationMethod method);

// The ways of proving a mobile number that the server offers, in the order in which it first named them.
class AuthenticationMethodRepositoryService final : public Object, public foundation::Service {
public:
    // Skips the texts that name no method.
    void AddAuthenticationMethods(const std::vector<std::string>& names);
    void AddAuthenticationMethod(AuthenticationMethod method);

    // Never empty: with none configured, Sms.
    std::vector<AuthenticationMethod> GetSafeAvailableMethods() const;
    bool HasNoAuthMethod() const { return authenticationMethods.empty(); }

private:
    std::vector<AuthenticationMethod> authenticationMethods;
};

}  // namespace dezaz::server
