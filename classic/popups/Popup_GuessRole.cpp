/*
 * Offers a shuffled set of role buttons and hands the chosen role to a callback. Both setups store
 * the callback before CreateRoles binds the buttons to SelectRoleCallback. The guess adds a
 * countdown and shuts the ways to close it, while the report runs without a time limit.
 */
#include "classic/popups/Popup_GuessRole.h"

#include "classic/popups/PopupsStaticTexts.h"
#include "classic/ui/PresenterUtilities.h"
#include "engine/base/Random.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"

namespace dezaz::classic {

REFLECT(Popup_GuessRole, Base(CountdownPopup), _roleButtonParent, selectedPlayer, closeButton)

void Popup_GuessRole::Setup(const PublicRole& roleData, int selectedPlayerId, Callback<RoleList> onChosen,
                            RemainTime getRemainTime) {
    doneAction = std::move(onChosen);
    selectedPlayer->SetText(
        Format(PopupsStaticTexts::GuessTheRoleOfPlayerPrompt, PresenterUtility::SeatNumber(selectedPlayerId)));
    CreateRoles(roleData);
    closeButton->SetActive(false);
    DisableBackgroundClose();
    DisableBackButton();
    StartCountdown(std::move(getRemainTime), 0.5f);
}

void Popup_GuessRole::SetupReport(const PublicRole& roleData, Callback<RoleList> onChosen) {
    doneAction = std::move(onChosen);
    selectedPlayer->SetText(PopupsStaticTexts::RoleReportQuestion);
    CreateRoles(roleData);
    canForceClose = false;
}

void Popup_GuessRole::CreateRoles(const PublicRole& roleData) {
    // Works on a copy, since the erase and the shuffle change the list in place and roleData
    // belongs to the caller.
    Roles roles = roleData.roles;
    std::erase(roles, RoleList::God);
    Random::Shuffle(roles);
    for (const RoleList role : roles) {
        Instantiate<PublicRolePresenter>(_roleButtonParent)
            ->Setup(role, roleData.BackOf(role), Bind(this, &Popup_GuessRole::SelectRoleCallback));
    }
    SetMaxScale();
}

void Popup_GuessRole::SelectRoleCallback(RoleList selectedRole) {
    // The callback and the dismissal follow only an accepted answer, so a refused tap changes
    // nothing.
    if (!TakeAnswer()) return;
    Call(doneAction, selectedRole);
    Dismiss();
}

}  // namespace dezaz::classic
