/*
 * Moves the client from scene to scene and runs the registered actions when a scene has loaded. A
 * request turns an enum value into a scene name for the engine; the engine's signal later brings a
 * name back, which is parsed to the same enum to find the actions. Init has to run first, since
 * without its connection no load is noticed. The ways to the main menu also set a shared flag and
 * reset the page navigator beforehand.
 */
#include "foundation/app/ApplicationManagerSceneController.h"

#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/templates/DeveloperResources.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/ApplicationManager.h"
#include "foundation/app/FlagsHolder.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "foundation/ui/navigation/PagesHolderAndNavigator.h"

namespace dezaz::foundation {
namespace {

// The enumerator's spelling is the scene's name: Scenes::Meta loads "Meta". Renaming one without
// its scene file breaks the load.
void LoadScene(Scenes scene) {
    Scene::Load(std::string(EnumName(scene)));
}

// Overwrites the flag on each return to the menu, so a plain return also clears a true left by an
// earlier one.
void PrepareMainMenu(bool autoStartMatch) {
    Flags().MustFindMatchAutomatically = autoStartMatch;
    PagesHolderAndNavigator::ResetStaticState();
}

}  // namespace

REFLECT(ApplicationManagerSceneController)

ApplicationManagerSceneController& SceneController() {
    return ServiceLocator::Find<ApplicationManager>().GetSceneController();
}

// Not in OnCreated: the controller of a second root must not hear the load that brought it.
void ApplicationManagerSceneController::Init() {
    Scene::Loaded().Connect(this, &ApplicationManagerSceneController::OnSceneLoaded);
}

void ApplicationManagerSceneController::RegisterCallbackForSceneLoad(Action action, Scenes scene) {
    sceneLoadActions_[scene].push_back(std::move(action));
}

void ApplicationManagerSceneController::RegisterCallbackForAllScene(const Action& action) {
    for (const Scenes scene : EnumValues<Scenes>()) RegisterCallbackForSceneLoad(action, scene);
}

// A name outside the enum runs no actions: a developer scene passes silently, any other is logged
// as an error.
void ApplicationManagerSceneController::OnSceneLoaded(const std::string& name) {
    const auto scene = ParseEnum<Scenes>(name);
    if (!scene && DeveloperResources::Holds("Scenes/" + name)) return;
    if (!scene) return Log::Error("[ApplicationManagerSceneController] {} is no scene of the client", name);
    // Walks a copy, because an action may register another for the same scene; that one first runs
    // at the next load.
    for (const Action& action : std::vector(sceneLoadActions_[*scene])) Call(action);
    // Sent last, so that listeners find the work of the load actions done.
    if (scene == Scenes::Meta) Events().Propagate(MetaSceneWasLoaded(), this);
}

void ApplicationManagerSceneController::RequestToChangeSceneToIntro() {
    LoadScene(Scenes::Intro);
}
void ApplicationManagerSceneController::RequestToChangeSceneToSplashScreen() {
    LoadScene(Scenes::SplashScreen);
}
void ApplicationManagerSceneController::RequestToChangeSceneToSignupSigninFlow() {
    LoadScene(Scenes::PhoneSignupVerification);
}
void ApplicationManagerSceneController::RequestToChangeSceneToGameplay() {
    LoadScene(Scenes::ServerAuthoritativeGameplay);
}

void ApplicationManagerSceneController::RequestToChangeSceneToMeta(bool autoStartMatch) {
    PrepareMainMenu(autoStartMatch);
    LoadScene(Scenes::Meta);
}

// Loads no scene, so no load action runs. Popups close before the event goes out, which spares
// those that a listener opens in answer.
void ApplicationManagerSceneController::RequestToChangeSlideToMetaHome(bool autoStartMatch) {
    PrepareMainMenu(autoStartMatch);
    Popups().CloseAllPopups();
    Events().Propagate(ReturnToHomeEvent(), this);
}

}  // namespace dezaz::foundation
