#pragma once

#include <string>
#include <vector>

#include "engine/json/JsonNode.h"

namespace dezaz::data {

// The package list of the in-match shop.
struct InGameShopPackageDto {
    std::string Status;
    std::vector<JsonNode> ShopPackages;
};

}  // namespace dezaz::data
