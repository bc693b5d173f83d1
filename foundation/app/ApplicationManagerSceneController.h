#pragma once

#include <map>

#include "engine/reflect/Enum.h"
#include "engine/scene/Component.h"

namespace dezaz::foundation {

// Each is the name of a file in resources/Scenes.
enum class Scenes {
    Intro,
    PhoneSignupVerification,
    SplashScreen,
    Meta,
    VezaRizerEzidodOder,
    VeviVirezUrizudAdar,
    PhotonSandbox,
    ServerAuthoritativeGameplay,
    DevClassicMatch,
};
REFLECT_ENUM(Scenes, Intro, PhoneSignupVerification, SplashScreen, Meta, VezaRizerEzidodOder, VeviVirezUrizudAdar,
             PhotonSandbox, ServerAuthoritativeGameplay, DevClassicMatch)

class ApplicationManagerSceneController final : public Component {
public:
    void Init();

    // The action runs after every later load of the scene.
    void RegisterCallbackForSceneLoad(Action action, Scenes scene);
    void RegisterCallbackForAllScene(const Action& action);

    void RequestToChangeSceneToIntro();
    void RequestToChangeSceneToSplashScreen();
    void RequestToChangeSceneToSignupSigninFlow();
    void RequestToChangeSceneToGameplay();
    void RequestToChangeSceneToMeta(bool autoStartMatch = false);
    void RequestToChangeSlideToMetaHome(bool autoStartMatch = false);

    // The ways back from a match. Each first refreshes the player's profile, so that the menu shows what he won.
    void ChangeSceneToMetaAfterGameplaySession(bool mustWipeMatchId, bool autoStartMatch = false);
    void ChangeMetaNavigationToHome(bool mustWipeMatchId, bool autoStartMatch = false);
    void ChangeSceneToMetaAfterGameplayPhoton(bool mustWipeMatchId);

private:
    void OnSceneLoaded(const std::string& name);

    std::map<Scenes, std::vector<Action>> sceneLoadActions_;
};

// The root's.
ApplicationManagerSceneController& SceneController();

}  // namespace dezaz::foundation
