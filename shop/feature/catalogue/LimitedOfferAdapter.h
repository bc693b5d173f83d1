#pragma once

#include "engine/json/JsonNode.h"
#include "shop/packages/model/ShopPackageModel.h"

namespace dezaz::shop::packages {

// Adds what only an offer has to its package: window, title, turns, limits and texts. Throws when the window or the
// title is missing.
void AddOfferAttributes(const JsonNode& offer, ShopPackageModel& package);

// The theme is the Persian entry of a package's own, or of its section's.
VisualConfigsAttribute ReadTheme(const JsonNode& theme);
ItemFrameLook ReadItemFrameLook(const JsonNode& item, const JsonNode& theme);

}  // namespace dezaz::shop::packages
