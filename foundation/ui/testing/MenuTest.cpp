#include "foundation/ui/testing/MenuTest.h"

#include "data/user/services/UserServices.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::foundation {

void MenuTest::LoadPlayer() {
    SignIn();
    ServiceLocator::Find<data::UserModelDataGetterRequestService>().SendUserDataGetterRequest({}, {});
    AwaitReplies();
}

void MenuTest::OpenMenu() {
    SceneController().RequestToChangeSceneToMeta();
    RunFor(0.5);
}

}  // namespace dezaz::foundation
