/*
 * Turns the account manager's callback requests into tasks that can be awaited, and handles the
 * loading overlay around them. AskAccounts reduces success and failure to a bool for
 * RequestOtpCode and CheckOtp, while CheckPhoneExistState has a promise of its own, since "no
 * account" and "no answer" must stay apart. The static steps use none of the component's fields;
 * OnCreated fills numbers and otpInput for whoever runs them.
 */
#include "devtools/console/DevLogin.h"

#include "data/services/loading/LoadingOverlay.h"
#include "engine/async/Promise.h"
#include "engine/async/Waits.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/UiSound.h"
#include "match/bootstrap/ServerAuthoritativeGameInitializer.h"
#include "match/link/GameServerClient.h"
#include "match/link/api/GameServerConnectionService.h"
#include "server/account/TestAccounts.h"
#include "server/account/UserAccountManager.h"

namespace dezaz::devtools {
namespace {

server::UserAccountManager& Accounts() {
    return foundation::ServiceLocator::Find<server::UserAccountManager>();
}

// Whether the request, which takes the two callbacks last, has succeeded.
template <class Request, class... Arguments>
Task<bool> AskAccounts(Request request, const Arguments&... arguments) {
    // Both callbacks hold a copy of the promise, so it outlives this function. A failure resolves
    // to false and does not reject, so callers need no handler for it.
    const Promise<bool> outcome;
    (Accounts().*request)(arguments..., [outcome] { outcome.Resolve(true); }, [outcome] { outcome.Resolve(false); });
    return outcome.GetTask();
}

}  // namespace

REFLECT(DevLogin, topButtons, Operation(ShowMenu), Operation(ClosePopups), Operation(DisconnectPeers))

void DevLogin::OnCreated() {
    GetObject().KeepAcrossScenes();
    numbers = server::TestPhoneNumbers();
    // The first number comes again at the end: a, b becomes a, b, a. The list must hold at least
    // one.
    numbers.push_back(numbers.front());
    otpInput = Accounts().FakeCode();
}

void DevLogin::DrawDraggableButtons() {
    topButtons->SetActive(true);
}

void DevLogin::ClosePopups() {
    Log::Info("Close Popups");
    foundation::Popups().CloseAllPopups(0.1f);
}

void DevLogin::DisconnectPeers() {
    if (auto* client = foundation::ServiceLocator::Find<match::GameServerConnectionService>().GetClient())
        client->DisconnectAsync();
}

// The number is taken by value because the coroutine may go on after the caller's string is gone.
Task<bool> DevLogin::RequestOtpCode(std::string number) {
    const bool isSent = co_await AskAccounts(&server::UserAccountManager::SigninByMobile, number, "sms");
    // Whether or not the code was sent, the overlay has to go, or it would cover the next step.
    data::Overlay().StopShowingLoadingOverlay();
    isSent ? Log::Info("login complete") : foundation::PlayUiSound(data::SoundType::HardError);
    co_return isSent;
}

Task<bool> DevLogin::CheckPhoneExistState(std::string number) {
    const Promise<bool> exists;
    data::Overlay().StartShowingLoadingOverlay();
    Accounts().DoesThisAccountExistWithMobile(
        number, data::AfterOverlay<bool>([exists](bool answer) { exists.Resolve(answer); }),
        data::AfterOverlay([exists] { exists.Reject("The backend has not said whether the account exists"); }));
    return exists.GetTask();
}

Task<bool> DevLogin::CheckOtp(std::string phoneNumberHolder, std::string otp) {
    const bool isVerified =
        co_await AskAccounts(&server::UserAccountManager::VerifyNormalAccountOTP, phoneNumberHolder, otp);
    // Taken down here only after a failure; a success leaves the overlay as it is.
    if (!isVerified) data::Overlay().StopShowingLoadingOverlay();
    Log::Info(isVerified ? "OTP verification done." : "OTP verification failed.");
    co_return isVerified;
}

Task<> DevLogin::LoadServerAuthoritativeScene() {
    using MatchRoot = match::ServerAuthoritativeGameInitializer;
    Scene::Load(MatchRoot::sceneName);
    // If that scene is already the present one, its name could match before the new load has
    // begun.
    co_await NextFrame();
    co_await Until([] { return Scene::Name() == MatchRoot::sceneName; });
}

}  // namespace dezaz::devtools
