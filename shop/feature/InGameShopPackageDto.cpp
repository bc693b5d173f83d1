/*
 * Lets reflection read and write the package reply's two fields.
 */
#include "shop/feature/InGameShopPackageDto.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::shop {

REFLECT(InGameShopPackageDto, Status, ShopPackages)

}  // namespace dezaz::shop
