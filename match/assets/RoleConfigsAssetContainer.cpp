/*
 * Looks up what the client shows of a role, by type or by number, and pages through the roles in
 * the order of the list. Lookups search from the back so that later entries win, while paging
 * searches from the front and wraps at both ends. The pointers and references to listed roles
 * point into rolesConfigs and hold only until that list changes.
 */
#include "match/assets/RoleConfigsAssetContainer.h"

#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::match {
namespace {

template <class Key>
const RoleConfig* LastRoleWith(const std::vector<RoleConfig>& configs, Key RoleConfig::* member, const Key& key) {
    // Searching in reverse makes the first hit the latest entry.
    const auto found = std::ranges::find(configs.rbegin(), configs.rend(), key, member);
    return found == configs.rend() ? nullptr : &*found;
}

}  // namespace

REFLECT(RoleConfig, Required(roleType), roleId, roleName, roleSide, roleDescription, roleTexture, roleFace)
REFLECT(RoleConfigsAssetContainer, Base(data::UnityAssetContainer), rolesConfigs)

const RoleConfig* RoleConfigsAssetContainer::GetRoleConfigAsset(RoleType role) const {
    return LastRoleWith(rolesConfigs, &RoleConfig::roleType, role);
}

const RoleConfig* RoleConfigsAssetContainer::GetRoleConfigAsset(int roleId) const {
    return LastRoleWith(rolesConfigs, &RoleConfig::roleId, roleId);
}

const RoleConfig& RoleConfigsAssetContainer::GetRoleConfig(RoleType role) const {
    // Static, so that the reference returned for an unlisted role stays valid after the call.
    static const RoleConfig unlisted;
    const RoleConfig* config = GetRoleConfigAsset(role);
    return config ? *config : unlisted;
}

RoleType RoleConfigsAssetContainer::GetNextRoleConfigType(RoleType current) const {
    if (rolesConfigs.empty()) return current;
    auto place = std::ranges::find(rolesConfigs, current, &RoleConfig::roleType);
    // The second test advances only when the role was found, so the end is never stepped over. An
    // unlisted role and the last one both lead to the first.
    if (place == rolesConfigs.end() || ++place == rolesConfigs.end()) place = rolesConfigs.begin();
    return place->roleType;
}

RoleType RoleConfigsAssetContainer::GetPreviousRoleConfigType(RoleType current) const {
    if (rolesConfigs.empty()) return current;
    const auto place = std::ranges::find(rolesConfigs, current, &RoleConfig::roleType);
    // For an unlisted role the place is the end, and the one before it is the last entry. The list
    // is not empty here, which back() and prev() both need.
    return (place == rolesConfigs.begin() ? rolesConfigs.back() : *std::prev(place)).roleType;
}

}  // namespace dezaz::match
