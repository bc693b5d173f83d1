#pragma once

#include "classic/popups/CountdownPopup.h"
#include "classic/popups/PublicRolePresenter.h"

namespace dezaz::classic {

// A choice of one role: the boss's guess, which has a time limit, or the role that a reported player gave away.
class Popup_GuessRole final : public CountdownPopup {
public:
    void Setup(const PublicRole& roleData, int selectedPlayerId, Callback<RoleList> onChosen, RemainTime getRemainTime);
    void SetupReport(const PublicRole& roleData, Callback<RoleList> onChosen);

private:
    REFLECTED(Popup_GuessRole)

    void CreateRoles(const PublicRole& roleData);
    void SelectRoleCallback(RoleList selectedRole);

    Ref<SceneObject> _roleButtonParent;
    Ref<Label> selectedPlayer;
    Ref<SceneObject> closeButton;
    Callback<RoleList> doneAction;
};

}  // namespace dezaz::classic
