/*
 * Stores the roles sent to the game master in the match model, then turns them up on the seats,
 * one after another in live play.
 */
#include "match/gamemaster/RevealRolesForGameMasterPresenter.h"

#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/Handlers.h"
#include "match/link/contract/GameMasterResponses.h"
#include "match/roles/RoleMarks.h"

namespace dezaz::match {

void RevealRolesForGameMasterPresenter::Listen(Handlers& handlers) {
    handlers.Paced(&RevealRolesForGameMasterPresenter::RevealRoles);
}

Task<> RevealRolesForGameMasterPresenter::RevealRoles(GameMasterPlayerRoleBinding binding, Pace pace) {
    scene.Model().AddGameStateAttribute(PlayersRoleAttribute{binding.PlayerRoles});
    for (const auto& [id, role] : binding.PlayerRoles) {
        Task<> grown = RevealPlayerRole(scene, {id, role});
        // At any other pace the loop goes on to the next seat without waiting for this one.
        if (pace == Pace::Live) co_await grown;
    }
}

}  // namespace dezaz::match
