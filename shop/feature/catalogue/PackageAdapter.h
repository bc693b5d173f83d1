#pragma once

#include <optional>

#include "engine/json/JsonNode.h"
#include "shop/packages/model/ShopPackageModel.h"

namespace dezaz::shop::packages {

// The lists of the backend write a package in the same form, with small differences in what counts.
enum class PackageSource { Catalogue, LimitedOffer, InMatch, Gift };

// None for a package of a type that the list does not show. Throws when the record cannot be used.
// A limited offer's record is the whole offer, with its window and limits.
std::optional<ShopPackageModel> CreateShopPackageModel(const JsonNode& record, PackageSource source);
// By rising priority. A record that cannot be used is logged and left out.
ShopPackages CreateShopPackageModels(const std::vector<JsonNode>& records, PackageSource source);

// "2 03:04:05" or "03:04:05"; none for any other text, and for no time at all.
std::optional<TimeSpan> ParseLoanDuration(std::string_view text);
// "#FF8000" or "ff8000"; none for another length. Throws when the six characters are no number.
std::optional<Color> HexToColor(std::string_view text);

}  // namespace dezaz::shop::packages
