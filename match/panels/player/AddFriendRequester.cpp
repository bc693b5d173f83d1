/*
 * Sends a friend request to the main server and reduces the outcome to true or false. The
 * installer at the end makes the implementation available as a service, so callers need only the
 * interface.
 */
#include "match/panels/player/AddFriendRequester.h"

#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/request/GeneralPurposeMainServerRequest.h"
#include "server/request/Send.h"

namespace dezaz::match {
namespace {

struct FriendshipRequest final : server::GeneralPurposeMainServerRequest<> {
    explicit FriendshipRequest(JsonNode body)
        : GeneralPurposeMainServerRequest(Post("/api/player/friendship/request/", std::move(body))) {
        // The caller tells the player about a failure in its own words, so the request's own error
        // handling is switched off.
        SetHandleError(false);
    }
};

class AddFriendRequesterImplementation final : public Object, public AddFriendRequesterService {
    Task<bool> SendRequest(std::string playerId, std::string velkorId, std::string mobileNumber) override {
        JsonNode body = JsonNode::Object();
        // Empty names are left out instead of being sent as empty strings: a call with the player
        // id alone sends just player_id.
        if (!playerId.empty()) body.Set("player_id", playerId);
        if (!velkorId.empty()) body.Set("velkor_id", velkorId);
        if (!mobileNumber.empty()) body.Set("mobile_number", mobileNumber);
        co_return static_cast<bool>(co_await server::Send<FriendshipRequest>(std::move(body)));
    }
};

}  // namespace

PLAIN_INSTALLER(AddFriendRequesterImplementation_Installer, AddFriendRequesterImplementation)

}  // namespace dezaz::match
