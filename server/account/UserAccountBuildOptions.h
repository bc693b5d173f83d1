#pragma once

#include "foundation/app/ConfigurationManager.h"
#include "server/account/UserAccountManager.h"

namespace dezaz::server {

// The configuration asset of the account service.
struct UserAccountBuildOptions final : foundation::Configurer<UserAccountManager> {
    void Configure(UserAccountManager& entity) const override {
        entity.SetMustIncludeFakeOTP(mustIncludeFakeOtpUrl, fakeOtp);
    }

    bool mustIncludeFakeOtpUrl = false;
    // Works like a password for every number, so it is never committed.
    std::string fakeOtp;
};

}  // namespace dezaz::server
