/*
 * Carries a request from sending to its callback, across expired tokens and changes of account.
 * SendRequest remembers the request by response type and notes whose account it belongs to; a
 * reply then enters through Succeed or ManageFailureResponse, which first drop it if another
 * player is signed in by now. A refused access token raises an event and leaves the request
 * waiting until ResendWithNewToken or Abandon ends the wait. The counters for renewals and for
 * resending the last request bound such loops and start afresh after a success.
 */
#include "server/request/GeneralPurposeRequest.h"

#include <typeindex>

#include "data/services/CultureProvider.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/request/AuthenticationEvents.h"
#include "server/request/NodeJsonExtention.h"
#include "server/request/ServerConnection.h"
#include "server/support/Redaction.h"

namespace dezaz::server {
namespace {

constexpr int resendsInARow = 2;
// A server that refuses every fresh token would otherwise keep the request circling, and its caller waiting, for ever.
constexpr int tokenRenewalsInARow = 3;

struct LastRequestSlot {
    std::shared_ptr<GeneralPurposeRequest> lastRequest;
    int lastRequestResendingAttemptCounter = 0;
};

LastRequestSlot& SlotOf(const std::type_info& responseType) {
    // Asking for a type that has no slot yet creates an empty one. The reference stays valid, as a
    // map does not move its elements when others are added.
    return Global<std::map<std::type_index, LastRequestSlot>>()[responseType];
}

std::string StoredAccessToken() {
    return data::Field<data::AccessToken>().value;
}

template <class Event>
void RaiseTokenEvent(GeneralPurposeRequest* request) {
    foundation::Events().Propagate(Event(), request);
}

template <class Key>
void AddHandler(std::map<Key, FailureCallback>& handlers, const Key& key, FailureCallback handler) {
    // emplace leaves an existing entry alone, so without the check a second handler for a key
    // would be dropped unnoticed.
    Expect(handlers.emplace(key, std::move(handler)).second, "The request already has a handler for this key");
}

// A handler that fails must not cost the caller his callback.
template <class Key>
void RunHandler(const std::map<Key, FailureCallback>& handlers, const Key& key, const std::string& text) {
    if (const auto found = handlers.find(key); found != handlers.end())
        RunLoggingFailure([&] { Call(found->second, text); });
}

}  // namespace

GeneralPurposeRequest::GeneralPurposeRequest(const std::type_info& responseType, RequestContent content)
    : ServerRequest(std::move(content)), responseType_(responseType) {
    const std::string& baseUrl = Content().customBaseURL;
    // The default address is looked up when the request is made, so a later change of server does
    // not reach it by itself.
    SetURL(baseUrl == defaultBaseUrl ? foundation::ServiceLocator::Find<ServerConnection>().GetBaseUrl() : baseUrl);
    SetHeaders({{"Content-Type", "application/json"},
                {"time-zone-offset", ToText(data::CultureProvider::GetTimeZoneDifferentiation().TotalHours())},
                {"Accept-Language", "fa, en"}});
    if (Content().shouldIncludeTokenHeader) SetAccessToken();
}

void GeneralPurposeRequest::SetAccessToken() {
    const std::string accessToken = StoredAccessToken();
    // Without a stored token no Authorization header is set, and SendRequest then notes no account
    // for the request.
    if (!accessToken.empty()) SetToken({{"Authorization", "Bearer " + accessToken}});
}

void GeneralPurposeRequest::AddSpecificError(const std::string& key, Handler callback) {
    AddHandler(specificError, key, std::move(callback));
}

void GeneralPurposeRequest::AddSpecificCode(int responseCode, Handler callback) {
    AddHandler(specificCode, responseCode, std::move(callback));
}

void GeneralPurposeRequest::AddSpecificStatus(const std::pair<int, std::string>& responseStatus, Handler callback) {
    AddHandler(specificStatus, responseStatus, std::move(callback));
}

void GeneralPurposeRequest::CacheRequest() {
    if (!MayBeCached()) return;
    // The slot shares ownership, so the request outlives its sending and stays until another with
    // the same response type takes its place.
    SlotOf(responseType_).lastRequest = Shared(this);
    Log::Trace("[GeneralPurposeMainServerRequest]: Cached the request.");
}

void GeneralPurposeRequest::ResendWithNewToken() {
    SetAccessToken();
    // Does not go through this class's SendRequest, so playerId_ keeps the account that first sent
    // the request and a change of account is still noticed after the renewal.
    BuildAndSend();
}

void GeneralPurposeRequest::Abandon(const std::string& reason) {
    // The refusal was of the token; the request itself never got an answer.
    SetLastStatus(0);
    tokenRenewals_ = 0;
    OnFailure(reason);
}

void GeneralPurposeRequest::ResendLastRequestOf(const std::type_info& responseType) {
    LastRequestSlot& slot = SlotOf(responseType);
    const auto request = slot.lastRequest;
    if (!request) return Log::Info("Last Request was null.");
    Log::Info("[GeneralPurposeMainServerRequest]: Resending the last request. ~ {}", RedactAddress(request->GetLink()));
    request->SetToken({{"Authorization", "Bearer " + StoredAccessToken()}});
    request->SetDefaultHeader();
    // Two calls in a row send. The third finds the counter at 3, sends nothing and sets it back to
    // 0, so a fourth would send again.
    if (++slot.lastRequestResendingAttemptCounter <= resendsInARow) {
        request->SendRequest();
    } else {
        slot.lastRequestResendingAttemptCounter = 0;
    }
}

void GeneralPurposeRequest::SendRequest() {
    CacheRequest();
    // A request without a token belongs to no account. Its empty id keeps a sign-in from being
    // dropped when the stored id changes while it is under way.
    playerId_ = GetToken().empty() ? "" : data::Field<data::ID>().value;
    ServerRequest::SendRequest();
}

void GeneralPurposeRequest::Succeed(const std::string& response, int responseCode) {
    if (IsOfFormerAccount()) return Abandon("");
    // Both counts end before the reply is read, since the backend has accepted the request even if
    // its reply then proves unreadable.
    SlotOf(responseType_).lastRequestResendingAttemptCounter = 0;
    tokenRenewals_ = 0;
    if (ReadReply(response)) RunHandler(specificCode, responseCode, response);
}

void GeneralPurposeRequest::ManageFailureResponse(const std::string& response, int status) {
    if (IsOfFormerAccount()) return Abandon("");
    // A body that is not JSON, such as a proxy's error page, is treated as an empty value, so that
    // it still ends in the ordinary failure.
    const JsonNode body = JsonNode::Parse(response).ValueOr({});
    const std::string code = GetString(body, "code");
    const std::string detail = GetString(body, "detail");
    bool waitsForToken = false;
    if (code == "token_not_valid") {
        const std::string tokenType = GetString(body["messages"][0], "token_type");
        if (tokenType == "access") waitsForToken = AskForNewToken();
        if (tokenType == "refresh") RaiseTokenEvent<RefreshTokenExpiredEvent>(this);
    } else if (code == "user_not_found") {
        RaiseTokenEvent<RefreshTokenExpiredEvent>(this);
    } else if (handleError) {
        RunHandler(specificError, code, detail);
    }
    // Runs for token refusals too, and ahead of the wait, so such a handler can be called for a
    // refusal that the caller does not hear of.
    RunHandler(specificStatus, {status, code}, detail);
    // The caller is told nothing yet: the request is still to be sent again with a new token or
    // abandoned.
    if (waitsForToken) return;
    tokenRenewals_ = 0;
    OnFailure(response);
}

// Reading a reply often stores it, so a late one would bring back the account that the player has left.
bool GeneralPurposeRequest::IsOfFormerAccount() const {
    // For a request sent as player 7, a stored id of 8 makes its reply a late one; an empty
    // playerId_ matches any player.
    return !playerId_.empty() && playerId_ != data::Field<data::ID>().value;
}

// A new token cannot help a request that sends none. The sign-ins are such, and a renewal may itself lead to one.
bool GeneralPurposeRequest::AskForNewToken() {
    // Refusals 1 to 3 each ask for a token. The fourth takes the counter to 4 and returns false,
    // so the failure reaches the caller and the count goes back to 0. A request without a token
    // stops at the first test and is not counted.
    if (!Content().shouldIncludeTokenHeader || ++tokenRenewals_ > tokenRenewalsInARow) return false;
    RaiseTokenEvent<AccessTokenExpiredEvent>(this);
    return true;
}

}  // namespace dezaz::server
