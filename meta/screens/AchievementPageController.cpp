#include "meta/screens/AchievementPageController.h"

#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/achievements/AchievementManager.h"

namespace dezaz::meta {

REFLECT(AchievementPageController, Base(foundation::BasePopup), ContentParent, Operation(ClosePopup))

void AchievementPageController::Setup(Action PrepareDoneCallback) {
    ClearContentParent();
    foundation::ServiceLocator::Find<AchievementManager>().StartShowingAchievment(ContentParent);
    Call(PrepareDoneCallback);
}

}  // namespace dezaz::meta
