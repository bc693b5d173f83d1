#include "devtools/rooms/AuthApi.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::devtools {

REFLECT(CredentialsDto, access, refresh)
REFLECT(SignInMobileResponse, credentials, uuid, id)
REFLECT(SignUpByMobileResponse::User, mobile_number)
REFLECT(SignUpByMobileResponse, user, message, status)
REFLECT(TokenRefreshResponse, token)

namespace {

// The body of a success holds tokens, so it is never part of an error.
template <class T>
rooms::Reply<T> BuildSuccessOrFail(Task<HttpReply> sent) {
    using Outcome = rooms::ApiResult<T>;
    const HttpReply reply = co_await sent;
    if (reply.status < 200 || reply.status > 299)
        co_return Outcome::Fail(reply.status, IsBlank(reply.body) ? "Unknown error" : reply.body);
    const Result<T> record = FromJsonText<T>(reply.body);
    co_return record ? Outcome::Ok(*record, reply.status)
                     : Outcome::Fail(reply.status, "Deserialization error: " + record.Message());
}

}  // namespace

AuthApi::AuthApi(std::shared_ptr<rooms::IHttpClient> http, std::string_view baseUrl)
    : http_(std::move(http)), baseUrl_(baseUrl.substr(0, baseUrl.find_last_not_of('/') + 1)) {}

rooms::Reply<SignUpByMobileResponse> AuthApi::SignUpByMobile(const std::string& mobileNumber,
                                                             const std::string& password,
                                                             std::optional<bool> fake) const {
    const std::string query = fake ? "?fake=" + JsonNode(*fake).Dump() : "";
    return BuildSuccessOrFail<SignUpByMobileResponse>(
        Post("signup/mobile/" + query, {{"mobile_number", mobileNumber}, {"password", password}}));
}

rooms::Reply<SignInMobileResponse> AuthApi::SignInMobile(const std::string& mobileNumber,
                                                         const std::string& password) const {
    return BuildSuccessOrFail<SignInMobileResponse>(
        Post("signin/mobile/", {{"mobile_number", mobileNumber}, {"password", password}}));
}

rooms::Reply<TokenRefreshResponse> AuthApi::RefreshToken(const std::string& refresh) const {
    return BuildSuccessOrFail<TokenRefreshResponse>(Post("token/refresh/", {{"refresh", refresh}}));
}

Task<HttpReply> AuthApi::Post(const std::string& path, const JsonNode& body) const {
    return http_->SendAsync({.method = "POST",
                             .url = baseUrl_ + "/api/player/" + path,
                             .headers = {{"Content-Type", "application/json"}},
                             .body = body.Dump()});
}

}  // namespace dezaz::devtools
