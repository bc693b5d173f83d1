#include "server/account/NewSignupAndSigninController.h"

#include "data/services/loading/LoadingBar.h"
#include "data/store/ApplicationMetaDataContainer.h"
#include "engine/base/Log.h"
#include "server/account/ProfileRequests.h"

namespace dezaz::server {
namespace {

// The bar goes with its scene, which onComplete may already have left.
void ShowLoadingBar(bool isWaiting) {
    if (auto* bar = foundation::ServiceLocator::TryFind<data::LoadingBar>()) bar->ShowLoading(isWaiting);
}

}  // namespace

void NewSignupAndSigninController::AuthenticateUser(Action onComplete) {
    if (authenticationStatus == AuthenticationStatus::LoggedIn) return;
    ShowLoadingBar(true);
    const auto self = Shared(this);
    foundation::ServiceLocator::Find<UserAccountManager>().AuthenticateUser(
        [self, onComplete] { self->OnSignedIn(onComplete); },
        [self] {
            Log::Error("1: [NewSignupAndSigninController] Authentication Failed: {0}",
                       EnumName(self->authenticationStatus));
        });
}

void NewSignupAndSigninController::OnSignedIn(const Action& onComplete) {
    using foundation::ServiceLocator;
    std::make_shared<SetMarketRequest>(ServiceLocator::Find<UserAccountManager>().GetCurrentMarket(),
                                       ServiceLocator::Find<data::ApplicationMetaDataContainer>().GetBundleVersion())
        ->SendRequest({}, {});
    authenticationStatus = AuthenticationStatus::LoggedIn;
    Call(onComplete);
    ShowLoadingBar(false);
}

}  // namespace dezaz::server
