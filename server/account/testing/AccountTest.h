#pragma once

#include "engine/host/testing/ScreenTest.h"
#include "server/account/UserAccountManager.h"
#include "standin/backend/Backend.h"

namespace dezaz::server {

// The client's real root with all its services, in bare scenes so that no start-up flow runs, talking to a stand-in
// backend on a free port.
class AccountTest : public ScreenTest {
protected:
    AccountTest() { StartClient(); }

    // As after a kill: on the same device, while the backend runs on.
    void RestartClient();
    // The start-up's sign-in, to its end: a new guest unless an account is stored. Returns the player's id.
    int SignIn();
    // Makes somebody else's account, with that "mobile_number" or "email", and returns its id.
    int CreateOtherPlayer(std::string_view member, std::string_view value);
    // The one-time code that the backend last sent there.
    std::string CodeFor(std::string_view recipient);
    // Runs frames until no request is under way.
    void AwaitReplies();

    static UserAccountManager& Accounts();

    standin::Backend backend;

private:
    void StartClient();
};

}  // namespace dezaz::server
