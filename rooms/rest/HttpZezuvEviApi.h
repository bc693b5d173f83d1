#pragma once

#include "rooms/rest/IHttpClient.h"
#include "rooms/rest/ZezuvEviApi.h"

namespace dezaz::rooms {

// Sends each call to the backend, once, with the token that it was made with.
class HttpZezuvEviApi : public ZezuvEviApi {
public:
    HttpZezuvEviApi(std::shared_ptr<IHttpClient> http, std::string_view baseUrl, std::string token);

    // The words for the player in a refusal's body; the whole body when it has none.
    static std::string ExtractErrorMessage(const std::string& body);

    // "fa" or "en".
    std::string preferredLanguage = "fa";

protected:
    Reply<JsonNode> Send(ApiCall call) override;

private:
    HttpCall CreateRequest(const ApiCall& call) const;

    std::shared_ptr<IHttpClient> http_;
    std::string baseUrl_;
    std::string token_;
};

}  // namespace dezaz::rooms
