// Some scenes borrow the whole client's services. For those the client starts first, and its menu leads on to them,
// also when a match has ended.
#include "engine/host/Launch.h"
#include "engine/scene/Scene.h"

namespace dezaz::devtools {
namespace {

void LaunchBehindTheMenu(Launch& launch) {
    if (launch.firstScene != "DevClassicMatch" && launch.firstScene != "DevMeta") return;
    Scene::Loaded().Connect([wanted = std::exchange(launch.firstScene, "Intro")](const std::string& scene) {
        if (scene == "Meta") Scene::Load(wanted);
    });
}

// After the steps that ask which scene is wanted.
const LaunchStep menuLauncherStep(LaunchPhase::BeforeFirstScene, LaunchBehindTheMenu, 200);

}  // namespace
}  // namespace dezaz::devtools
