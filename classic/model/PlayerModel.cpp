/*
 * Pairs a seat with its role and copies both to and from a snapshot record.
 */
#include "classic/model/PlayerModel.h"

#include "classic/roles/RoleModel.h"

namespace dezaz::classic {

RoleList PlayerModel::GetRoleType() const {
    return playerRoleModel ? playerRoleModel->roleType : RoleList::Default;
}

void PlayerModel::SetRoleModel(std::shared_ptr<RoleModel> role) {
    playerRoleModel = std::move(role);
    // The role points back to this very object, so the seat must keep its address while it holds
    // the role.
    playerRoleModel->player = this;
}

PlayerModelData PlayerModel::UpdateData() const {
    return {{*this}, playerRoleModel ? RoleModelData(*playerRoleModel) : RoleModelData()};
}

void PlayerModel::RestoreData(const PlayerModelData& data, std::shared_ptr<RoleModel> role) {
    static_cast<PlayerState&>(*this) = data;
    playerRoleModel = nullptr;
    if (!role) return;
    // Overwrites only the recorded counters and type.
    static_cast<RoleModelData&>(*role) = data.roleModelData;
    SetRoleModel(std::move(role));
}

}  // namespace dezaz::classic
