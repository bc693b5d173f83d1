/*
 * Readies a test for the menu: LoadPlayer signs in and fetches the user model, and OpenMenu,
 * called after it, changes to the menu scene.
 */
#include "foundation/ui/testing/MenuTest.h"

#include "data/user/services/UserServices.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/account/UserAccountManager.h"

namespace dezaz::foundation {

void MenuTest::LoadPlayer() {
    SignIn();
    // The home page would ask a nameless player for his name.
    Accounts().ChangeAvatarIDAndProfileName("نیلوفر", "", {}, {});
    // The rename is answered before the user data is requested, so the two cannot overtake each
    // other.
    AwaitReplies();
    ServiceLocator::Find<data::UserModelDataGetterRequestService>().SendUserDataGetterRequest({}, {});
    AwaitReplies();
}

void MenuTest::OpenMenu() {
    SceneController().RequestToChangeSceneToMeta();
    RunFor(0.5);
    AwaitReplies();
}

}  // namespace dezaz::foundation
