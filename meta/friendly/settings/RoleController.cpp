/*
 * Shows a role's translated name and, on a tap, opens the description popup on the cards of
 * configuration 0, placed at this role. The role is set through reflection and stays Default
 * otherwise.
 */
#include "classic/popups/Popup_RoleDescription.h"
#include "classic/ui/PresenterUtilities.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::meta {

// A role of a scenario; a tap explains it.
class RoleController final : public Component {
    REFLECTED(RoleController)

    void OnCreated() override { roleName->SetText(classic::PresenterUtility::TranslateRoleToPersian(role)); }

    void OnIconClick() {
        const auto cards = Resources::Load<classic::RoleCardsConfigs>("Classic/RoleCardsConfigs");
        // OpenPopup may give null, and then the tap does nothing more.
        if (auto* popup = foundation::Popups().OpenPopup<classic::Popup_RoleDescription>())
            popup->Setup(cards->GetConfig(0).roles, cards->GetRoleIndex(role, 0));
    }

    classic::RoleList role = classic::RoleList::Default;
    Ref<Label> roleName;
};

REFLECT(RoleController, role, roleName, Operation(OnIconClick))

}  // namespace dezaz::meta
