/*
 * Chooses the plate that goes with a role, and fills a button with the role's name and the sprite
 * it is given.
 */
#include "classic/popups/PublicRolePresenter.h"

#include "classic/ui/PresenterUtilities.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(PublicRolePresenter, Base(Component), _buttonText, image, Operation(OnButtonClick))

const Sprite& PublicRole::BackOf(RoleList role) const {
    if (PresenterUtility::IsDezaz(role)) return dezazBack;
    // Dezaz roles have already returned, so whatever is neither of that side nor Kestrune gets the
    // city plate.
    return role == RoleList::Kestrune ? kestruneBack : cityBack;
}

void PublicRolePresenter::Setup(RoleList selectedRole, Sprite sprite, Callback<RoleList> onChosen) {
    _selectedRole = selectedRole;
    doneAction = std::move(onChosen);
    _buttonText->SetText(PresenterUtility::TranslateRoleToPersian(selectedRole));
    image->SetSprite(std::move(sprite));
}

}  // namespace dezaz::classic
