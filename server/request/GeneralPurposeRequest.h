#pragma once

#include <map>
#include <typeinfo>

#include "server/request/ServerRequest.h"

namespace dezaz::server {

// All of GeneralPurposeMainServerRequest<T> that does not depend on T: the default headers, the token, and the
// routing of refusals. It is the sender of AccessTokenExpiredEvent and RefreshTokenExpiredEvent.
class GeneralPurposeRequest : public ServerRequest {
public:
    using Handler = Callback<const std::string&>;

    // Takes the stored access token, unless that is empty.
    void SetAccessToken();
    void SetHandleError(bool shouldHandle) { handleError = shouldHandle; }

    // Handlers run besides the callbacks, not in their place. Each key may be registered once.
    // For a refusal with this error code; receives its "detail".
    void AddSpecificError(const std::string& key, Handler callback);
    // For a success with this HTTP status; receives the raw reply.
    void AddSpecificCode(int responseCode, Handler callback);
    // For a failure with this HTTP status and error code, as in {409, ""}; receives its "detail".
    void AddSpecificStatus(const std::pair<int, std::string>& responseStatus, Handler callback);

    // Sends the request again exactly as it was last built.
    void RetryRequest() { SendRequest(); }
    void CacheRequest();
    void CacheTheRequest() { CacheRequest(); }

    // A request that was refused for an expired access token waits until one of these two is called.
    void ResendWithNewToken();
    void Abandon(const std::string& reason);

    // Switches the handlers of AddSpecificError.
    bool handleError = true;

protected:
    GeneralPurposeRequest(const std::type_info& responseType, RequestContent content);

    static void ResendLastRequestOf(const std::type_info& responseType);
    // False for requests whose credentials should not stay in memory for ResendLastRequest.
    virtual bool MayBeCached() const { return true; }

    void SendRequest() override;
    void Succeed(const std::string& response, int responseCode) override;
    void ManageFailureResponse(const std::string& response, int status) override;

private:
    bool AskForNewToken();
    bool IsOfFormerAccount() const;

    const std::type_info& responseType_;
    std::map<std::string, Handler> specificError;
    std::map<int, Handler> specificCode;
    std::map<std::pair<int, std::string>, Handler> specificStatus;
    int tokenRenewals_ = 0;
    // Whose token the latest send carried; empty without one.
    std::string playerId_;
};

}  // namespace dezaz::server
