/*
 * Adds four commands to the developer console: a guest sign-in, two changes of scene and a
 * disconnect from the game server. The functions are static and keep no state; they look up what
 * they need at the moment they run. Where a precondition is checked and not met, they log a
 * warning and change nothing.
 */
#include "data/store/DataFields.h"
#include "devtools/console/DevelopmentConsoleManager.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/link/GameServerClient.h"
#include "match/link/api/GameServerConnectionService.h"
#include "match/panels/result/MetaNavigator.h"
#include "server/screens/SignupAndSigninFlowController.h"

namespace dezaz::devtools {

class DevGuestLogin final : public DevelopmentOptionsDefinition {
    void Declare(DevelopmentConsoleManager& console) const override {
        console.Add({"Login", "Login Dev Guest"}, LoginDevGuest);
        console.Add({"Scene", "Go To Meta"}, ToMeta);
        console.Add({"Scene", "Go To Gameplay"}, ToGameplay);
        console.Add({"GameServer", "Disconnect GameServer"}, DisconnectGameServerSocket);
    }

    static void LoginDevGuest() {
        // The sign-up flow belongs to a scene, so outside it there is no controller to start.
        auto* signUp = Scene::Find<server::SignupAndSigninFlowController>();
        if (!signUp) return Log::Warning("[DevGuestLogin] A guest can sign in only in the sign-up scene.");
        signUp->StartGuestFlow();
    }

    static void ToMeta() {
        // An empty access token counts as having no account.
        if (data::Field<data::AccessToken>().value.empty())
            return Log::Warning("[DevGuestLogin] The menu needs an account.");
        match::MetaNavigator::NavigateToMeta();
    }

    static void ToGameplay() { foundation::SceneController().RequestToChangeSceneToGameplay(); }

    static void DisconnectGameServerSocket() {
        match::GameServerClient* client =
            foundation::ServiceLocator::Find<match::GameServerConnectionService>().GetClient();
        // There may be no client yet, or one whose connection has already ended; neither has
        // anything to disconnect.
        if (!client || !client->IsConnected()) return Log::Warning("[DevGuestLogin] No game server is connected.");
        client->DisconnectAsync();
    }
};

REFLECT(DevGuestLogin, Base(DevelopmentOptionsDefinition), FullName("Features.Core.Lowlevel.DevGuestLogin"))

}  // namespace dezaz::devtools
