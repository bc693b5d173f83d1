/*
 * Passes a press on the bar button to the controller and swaps its two backgrounds when the
 * controller says so; a press alone does not light it.
 */
#include "meta/menu/NavigationItemPresenter.h"

#include "engine/reflect/Reflect.h"
#include "foundation/ui/UiSound.h"
#include "meta/menu/NavigationController.h"

namespace dezaz::meta {

REFLECT(NavigationItemPresenter, navigationController, selectedBg, unselectedBg, Required(refrencePage),
        Operation(OnNavItemPressed))

void NavigationItemPresenter::OnNavItemPressed() {
    navigationController->OnNavItemPressed(refrencePage);
}

void NavigationItemPresenter::MakeThisItemActive() {
    // Tied to activation rather than to the press, so it also sounds when an event changes the
    // page.
    foundation::PlayUiSound(data::SoundType::switchTab);
    selectedBg->SetActive(true);
    unselectedBg->SetActive(false);
}

void NavigationItemPresenter::MakeThisItemDeactive() {
    selectedBg->SetActive(false);
    unselectedBg->SetActive(true);
}

}  // namespace dezaz::meta
