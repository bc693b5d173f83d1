/*
 * Passes a press on a bar button to the navigation controller and shows the selection by swapping
 * two backgrounds. The press itself changes no background; that waits for the controller's
 * decision.
 */
#include "foundation/ui/navigation/NavigationItemPresenter.h"

#include "engine/reflect/Reflect.h"
#include "foundation/ui/UiSound.h"
#include "foundation/ui/navigation/NavigationController.h"

namespace dezaz::foundation {

REFLECT(NavigationItemPresenter, navigationController, selectedBg, unselectedBg, Required(refrencePage),
        Operation(OnNavItemPressed))

void NavigationItemPresenter::OnNavItemPressed() {
    navigationController->OnNavItemPressed(refrencePage);
}

void NavigationItemPresenter::MakeThisItemActive() {
    // Heard on every activation, including those that come from an event.
    PlayUiSound(data::SoundType::switchTab);
    selectedBg->SetActive(true);
    unselectedBg->SetActive(false);
}

void NavigationItemPresenter::MakeThisItemDeactive() {
    selectedBg->SetActive(false);
    unselectedBg->SetActive(true);
}

}  // namespace dezaz::foundation
