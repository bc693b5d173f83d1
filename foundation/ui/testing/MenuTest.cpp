#include "foundation/ui/testing/MenuTest.h"

#include "engine/scene/Scene.h"
#include "engine/templates/Resources.h"
#include "foundation/app/ApplicationManagerSceneController.h"

namespace dezaz::foundation {

MenuTest::MenuTest() {
    Resources::Define("Scenes/Intro", "<Scene><ApplicationRoot/><PopupCanvas/></Scene>");
    Resources::Define("Scenes/SplashScreen", "<Scene><PopupCanvas/></Scene>");
    Resources::Define("Scenes/PhoneSignupVerification", "<Scene><PopupCanvas/></Scene>");
    Scene::Load("Intro");
    Step(2);
}

void MenuTest::OpenMenu() {
    SceneController().RequestToChangeSceneToMeta();
    RunFor(0.5);
}

}  // namespace dezaz::foundation
