#pragma once

#include <vector>

#include "data/views/UnityAssetContainer.h"
#include "engine/gfx/Sprite.h"
#include "match/link/contract/RoleType.h"

namespace dezaz::match {

// Not in the order of the server's WinnerSide.
enum class RoleSide { Citizen, Dezaz, Independent };
REFLECT_ENUM(RoleSide, Citizen, Dezaz, Independent)

struct RoleConfig {
    RoleType roleType{};
    int roleId = 0;
    std::string roleName;
    RoleSide roleSide = RoleSide::Citizen;
    std::string roleDescription;
    // The card, and the round face for badges.
    Sprite roleTexture;
    Sprite roleFace;
};

// All that the client shows of a role.
struct RoleConfigsAssetContainer final : data::UnityAssetContainer {
    // Null when there is none. A later entry overrides an earlier one.
    const RoleConfig* GetRoleConfigAsset(RoleType role) const;
    const RoleConfig* GetRoleConfigAsset(int roleId) const;
    // A role that is not listed has no name and no picture.
    const RoleConfig& GetRoleConfig(RoleType role) const;

    // Both wrap around. From a role that is not listed they give the first and the last.
    RoleType GetNextRoleConfigType(RoleType current) const;
    RoleType GetPreviousRoleConfigType(RoleType current) const;

    std::vector<RoleConfig> rolesConfigs;
};

}  // namespace dezaz::match
