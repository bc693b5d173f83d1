#pragma once

#include "server/account/UserAccountManager.h"

namespace dezaz::server {

// The start-up's sign-in step. It is made by std::make_shared, and keeps itself until the player is signed in.
class NewSignupAndSigninController final : public Object {
public:
    // Does nothing once this controller has signed in.
    void AuthenticateUser(Action onComplete);

private:
    void OnSignedIn(const Action& onComplete);

    AuthenticationStatus authenticationStatus = AuthenticationStatus::NotLoggedIn;
};

}  // namespace dezaz::server
