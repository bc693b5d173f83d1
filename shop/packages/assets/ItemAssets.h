#pragma once

#include <optional>

#include "data/assets/views/ShareModel.h"
#include "shop/packages/model/ShopPackageItem.h"

namespace dezaz::shop::packages {

// An item's built-in looks, by its slug. Where a kind has a default, that stands in for an unknown slug.
Sprite LocalPictureOf(const ShopPackageItem& item);
std::optional<data::share_assets::SpineAsset> LocalAnimationOf(const ShopPackageItem& item);
Sprite AvatarPicture(const std::string& slug);

}  // namespace dezaz::shop::packages
