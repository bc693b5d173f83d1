/*
 * Lets Back close an open member menu first, and the profile itself when no menu is open.
 */
#include "social/groups/profile/Popup_GroupProfile.h"

#include "engine/reflect/Reflect.h"
#include "social/hub/menus/SetupMenuComponent.h"

namespace dezaz::social {

REFLECT(Popup_GroupProfile, Base(foundation::BasePopup), memberMenu)

void Popup_GroupProfile::Back() {
    memberMenu->IsOpen() ? memberMenu->DisableMenu() : BasePopup::Back();
}

}  // namespace dezaz::social
