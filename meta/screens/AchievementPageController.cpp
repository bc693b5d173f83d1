/*
 * Hands the user's id straight on to the presenter, so the reflected presenter must be bound
 * before Setup is called.
 */
#include "meta/screens/AchievementPageController.h"

#include "engine/reflect/Reflect.h"
#include "meta/achievements/AchievementManagerPresenter.h"

namespace dezaz::meta {

REFLECT(AchievementPageController, Base(foundation::BasePopup), presenter, Operation(ClosePopup))

void AchievementPageController::Setup(std::optional<int> otherUserId) {
    presenter->StartShowingAchievment(otherUserId);
}

}  // namespace dezaz::meta
