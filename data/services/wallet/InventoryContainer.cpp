/*
 * Reads the player's avatars and cups straight from the stored fields, so that each call sees the
 * latest wallet, and adds the default avatars to the stored inventory when they are missing.
 */
#include "data/services/wallet/InventoryContainer.h"

#include "data/store/DataFields.h"
#include "engine/base/Lists.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::data {

PLAIN_INSTALLER(InventoryContainer_ServiceInstaller, InventoryContainer)

const std::vector<std::string>& InventoryContainer::GetAvatarInventory() const {
    return Field<AvatarInventory>().value;
}

int InventoryContainer::GetCupCount() const {
    return Field<CupCount>().value;
}

void InventoryContainer::AppendDefaultAvatarsToInventory() {
    const std::vector<std::string>& defaults = Field<DefaultAvatars>().value;
    // The test for an empty list comes first because front() needs an element.
    if (defaults.empty() || Contains(GetAvatarInventory(), defaults.front())) return;
    Field<AvatarInventory>().AppendValue(defaults);
}

}  // namespace dezaz::data
