#include "data/items/InGameShopPackageDto.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(InGameShopPackageDto, Status, ShopPackages)

}  // namespace dezaz::data
