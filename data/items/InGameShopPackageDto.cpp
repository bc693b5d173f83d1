/*
 * Maps the package list to the lower-case keys "status" and "packages".
 */
#include "data/items/InGameShopPackageDto.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(InGameShopPackageDto, As(Status, "status"), As(ShopPackages, "packages"))

}  // namespace dezaz::data
