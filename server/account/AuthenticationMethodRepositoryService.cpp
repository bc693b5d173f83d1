#include "server/account/AuthenticationMethodRepositoryService.h"

#include "engine/base/Lists.h"

namespace dezaz::server {

std::string ResolveAuthNameBasedOnType(AuthenticationMethod method) {
    switch (method) {
        case AuthenticationMethod::Sms: return "sms";
        case AuthenticationMethod::Bale: return "bale";
        case AuthenticationMethod::UserPassword: return "password";
        default: return {};
    }
}

void AuthenticationMethodRepositoryService::AddAuthenticationMethods(const std::vector<std::string>& names) {
    for (const std::string& name : names) {
        if (const auto method = ParseEnum<AuthenticationMethod>(name, LetterCase::Ignore))
            AddAuthenticationMethod(*method);
    }
}

void AuthenticationMethodRepositoryService::AddAuthenticationMethod(AuthenticationMethod method) {
    if (!Contains(authenticationMethods, method)) authenticationMethods.push_back(method);
}

std::vector<AuthenticationMethod> AuthenticationMethodRepositoryService::GetSafeAvailableMethods() const {
    return HasNoAuthMethod() ? std::vector{AuthenticationMethod::Sms} : authenticationMethods;
}

}  // namespace dezaz::server
