#pragma once

#include "server/request/GeneralPurposeRequest.h"
#include "server/request/MainServerRequest.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::server {

// The base of every request to the backend. Most request classes are a constructor and nothing more:
//
//   struct RenameClanRequest final : GeneralPurposeMainServerRequest<ClanResponse> {
//       RenameClanRequest(int clanId, const std::string& name)
//           : GeneralPurposeMainServerRequest(Post(Link("/v1/api/clan/{}/rename/", clanId), {{"name", name}})) {}
//   };
//
//   std::make_shared<RenameClanRequest>(id, name)->SendRequest(Bind(this, &Page::Show), Bind(this, &Page::Fail));
//
// MainServerRequest says how the reply becomes a T. One that cannot be read ends in the failure callback.
template <class T = IData>
class GeneralPurposeMainServerRequest : public MainServerRequest<T, GeneralPurposeRequest> {
public:
    // Sends the latest request with this response type again; at most twice in a row without a success.
    static void ResendLastRequest() { GeneralPurposeRequest::ResendLastRequestOf(typeid(T)); }

protected:
    explicit GeneralPurposeMainServerRequest(RequestContent content)
        : MainServerRequest<T, GeneralPurposeRequest>(typeid(T), std::move(content)) {}

    // For a class that overrides GetLink and GetRequestType.
    explicit GeneralPurposeMainServerRequest(bool shouldIncludeTokenHeader = true,
                                             std::string_view customBaseURL = defaultBaseUrl)
        : GeneralPurposeMainServerRequest(RequestContent{.shouldIncludeTokenHeader = shouldIncludeTokenHeader,
                                                         .customBaseURL = std::string(customBaseURL)}) {}
};

}  // namespace dezaz::server
