/*
 * Keeps the match's roles and the player's own role, and drives the button and the popup that show
 * them. Present only stores the data; SetDescriptionButton later puts the role on the button and
 * wires it to OpenPopup. The popup sends its paging back here, and Page answers by filling it with
 * another role.
 */
#include "match/roles/cards/RoleDescriptionPresenter.h"

#include "engine/base/Lists.h"
#include "engine/templates/Instantiate.h"
#include "match/assets/RoleConfigsAssetContainer.h"
#include "match/board/MatchTable.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/MatchScene.h"
#include "match/roles/cards/DescriptionButtonView.h"
#include "match/roles/cards/DescriptionRolePopupView.h"

namespace dezaz::match {

CardFace CardFaceOf(MatchScene& scene, RoleType role) {
    const RoleConfig& config = scene.Assets<RoleConfigsAssetContainer>().GetRoleConfig(role);
    return {config.roleTexture, config.roleName};
}

void RoleDescriptionPresenter::Present(RoleType myRole) {
    availableRoleTypes_ = scene.Model().Read<MatchAvailableRolesAttribute>().DistinctRoles();
    // None refreshes the list of roles but keeps the role known so far.
    if (myRole != RoleType::None) myRoleType_ = currentRoleType_ = myRole;
}

void RoleDescriptionPresenter::SetDescriptionButton(RoleType role) {
    const RoleConfig& config = scene.Assets<RoleConfigsAssetContainer>().GetRoleConfig(role);
    DescriptionButtonView& button = ButtonView();
    button.SetDescriptionButtonAction(Bind(this, &RoleDescriptionPresenter::OpenPopup));
    button.SetRole(config.roleName, config.roleFace);
    button.ShowRoleDescription(1, 0.5f);
}

// Created on first use. The deal needs the button's position before any role is put on it.
DescriptionButtonView& RoleDescriptionPresenter::ButtonView() {
    if (!descriptionButtonView_)
        descriptionButtonView_ = Instantiate<DescriptionButtonView>(scene.Get<MatchTable>().footerCorner);
    return *descriptionButtonView_;
}

void RoleDescriptionPresenter::OpenPopup() {
    descriptionRolePopupView_ = Instantiate<DescriptionRolePopupView>(scene.PopupLayer());
    scene.Ui().RegisterViewToGetClean(GameplayState::InGameReportState, descriptionRolePopupView_);
    // Connected on each opening, because each opening makes a new popup.
    descriptionRolePopupView_->paged.Connect(this, &RoleDescriptionPresenter::Page);
    ShowRole(myRoleType_);
    descriptionRolePopupView_->OpenPopup();
}

// Wraps at both ends. With 5 roles, next from index 4 gives (4 + 1 + 5) % 5 = 0, and back from 0
// gives 4. A role missing from the list has a negative index: next then gives the first role, and
// back starts from 0 to give the last. With an empty list the same role is shown again.
void RoleDescriptionPresenter::Page(int direction) {
    if (const int count = static_cast<int>(availableRoleTypes_.size())) {
        int index = IndexOf(availableRoleTypes_, currentRoleType_);
        if (index < 0 && direction < 0) index = 0;
        currentRoleType_ = availableRoleTypes_[(index + direction + count) % count];
    }
    ShowRole(currentRoleType_);
}

void RoleDescriptionPresenter::ShowRole(RoleType role) {
    const RoleConfig& config = scene.Assets<RoleConfigsAssetContainer>().GetRoleConfig(role);
    descriptionRolePopupView_->ShowRole(CardFaceOf(scene, role), config.roleDescription);
}

}  // namespace dezaz::match
