#pragma once

#include "data/services/cache/ServerDocuments.h"
#include "foundation/app/FeatureSwitch.h"

namespace dezaz::shop {

struct InventoryFeatureActivationService final : foundation::FeatureSwitch {};

class InventoryDataSorterService final : public Object, public foundation::Service {
public:
    // What cannot be fetched stays null, and nobody is told.
    Task<> InitializeAsync();

    // The inventory's sections that carry the player's order of his coupons and of his stickers.
    JsonNode couponSections, stickerSections;
};

}  // namespace dezaz::shop
