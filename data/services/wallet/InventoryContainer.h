#pragma once

#include <string>
#include <vector>

#include "data/services/wallet/InventoryStickerContainer.h"
#include "foundation/locator/Service.h"

namespace dezaz::data {

// What the player owns, as the wallet replies have stored it.
class InventoryContainer final : public Object, public foundation::Service {
public:
    const InventoryStickerContainer& StickerContainer() const { return stickerContainer; }
    const std::vector<std::string>& GetAvatarInventory() const;
    int GetCupCount() const;

    // The first default avatar stands for all: a player who has it gets nothing.
    void AppendDefaultAvatarsToInventory();

private:
    InventoryStickerContainer stickerContainer;
};

}  // namespace dezaz::data
