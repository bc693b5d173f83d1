/*
 * Stores the removed roles from either kind of start message in the model, then builds a popup
 * from that stored list. PresentCachedRoles reads only the model, so it can run again without a
 * new message.
 */
#include "match/roles/cards/InGameRolesAnnouncementPresenter.h"

#include "engine/templates/Instantiate.h"
#include "match/assets/RoleConfigsAssetContainer.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/Handlers.h"
#include "match/link/contract/StartResponses.h"
#include "match/roles/cards/InGameRolesAnnouncementView.h"
#include "match/roles/cards/RoleDescriptionPresenter.h"

namespace dezaz::match {

void InGameRolesAnnouncementPresenter::Listen(Handlers& handlers) {
    // Generic, because the two start messages are different types that both carry removedRoles.
    const auto present = [this](const auto& start) {
        scene.Model().Set(MatchRemovedRolesAttribute{start.removedRoles});
        PresentCachedRoles();
    };
    handlers.Both<StartGameSuccessResponseModel>(present).Both<GameMasterModeStartGameSuccessResponseModel>(present);
}

void InGameRolesAnnouncementPresenter::PresentCachedRoles() {
    std::vector<RoleType> roles = scene.Model().Read<MatchRemovedRolesAttribute>().Roles;
    // Works on a copy: roles without a config asset have no face to show, but they stay in the
    // model.
    std::erase_if(roles,
                  [&](RoleType role) { return !scene.Assets<RoleConfigsAssetContainer>().GetRoleConfigAsset(role); });
    if (roles.empty()) return;
    // Closes the earlier popup, so that two never overlap.
    if (view_) view_->ClosePopup();
    view_ = Instantiate<InGameRolesAnnouncementView>(scene.PopupLayer());
    for (RoleType role : roles) view_->AddRoleItem(CardFaceOf(scene, role));
    view_->Show();
}

}  // namespace dezaz::match
