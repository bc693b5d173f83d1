#pragma once

#include "rooms/rest/IHttpClient.h"
#include "rooms/rest/ZezuvEviApi.h"

namespace dezaz::devtools {

struct CredentialsDto {
    std::string access, refresh;
};

struct SignInMobileResponse {
    CredentialsDto credentials;
    std::string uuid;
    int id = 0;
};

struct SignUpByMobileResponse {
    struct User {
        std::string mobile_number;
    };

    User user;
    std::string message;
    int status = 0;
};

struct TokenRefreshResponse {
    CredentialsDto token;
};

// Signs a test account in without touching the client's own.
class AuthApi {
public:
    AuthApi(std::shared_ptr<rooms::IHttpClient> http, std::string_view baseUrl);

    rooms::Reply<SignUpByMobileResponse> SignUpByMobile(const std::string& mobileNumber, const std::string& password,
                                                        std::optional<bool> fake = {}) const;
    rooms::Reply<SignInMobileResponse> SignInMobile(const std::string& mobileNumber, const std::string& password) const;
    rooms::Reply<TokenRefreshResponse> RefreshToken(const std::string& refresh) const;

private:
    Task<HttpReply> Post(const std::string& path, const JsonNode& body) const;

    std::shared_ptr<rooms::IHttpClient> http_;
    std::string baseUrl_;
};

}  // namespace dezaz::devtools
