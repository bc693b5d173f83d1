/*
 * Signs up a guest in two requests, first the account and then its name and avatar, when the
 * command line asks for it. The next scene's activation is held from before the first request
 * until the chain ends, in success or failure.
 */
#include "foundation/startup/NamedGuest.h"

#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/host/Launch.h"
#include "engine/scene/Scene.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/account/UserAccountManager.h"

namespace dezaz::foundation {
namespace {

const CommandLineOption guestOption("--guest", "", "skip the sign-up screens by signing up a guest who has a name");

const LaunchStep guestStep(LaunchPhase::AfterFirstScene, [](Launch& launch) {
    if (launch.commandLine.Has(guestOption) && launch.firstScene == "Intro") SignUpNamedGuest("نیلوفر");
});

}  // namespace

void SignUpNamedGuest(const std::string& profileName) {
    using data::Field;
    // This must come before the hold, since nothing on this path would release it.
    if (!Field<data::PasswordToken>().value.empty()) return;
    const auto onNamed = [] {
        // The screens that ask for these are skipped, so their marks are set here, and only once
        // the backend has accepted the name.
        Field<data::HasChooseName>().SetValue(true);
        Field<data::HasChooseAvatar>().SetValue(true);
        // As after any sign-up, so that no offer opens over his first menu.
        Field<data::IsThisUsersFirstGameplaySession>().SetValue(1);
        Scene::AllowActivation(true);
    };
    // Takes whatever arguments either request reports its failure with. It must release the scene
    // too, or the start would stand still at the intro.
    const auto onFailed = [](const auto&...) {
        Log::Error("[NamedGuest] The guest could not be signed up.");
        Scene::AllowActivation(true);
    };
    Scene::AllowActivation(false);
    auto& accounts = ServiceLocator::Find<server::UserAccountManager>();
    accounts.SignupGuest(
        Field<data::DeviceID>().value,
        [=, &accounts] { accounts.ChangeAvatarIDAndProfileName(profileName, "2", onNamed, onFailed); }, onFailed);
}

}  // namespace dezaz::foundation
