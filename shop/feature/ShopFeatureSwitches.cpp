/*
 * Defines an installer for each of the shop's two feature switches.
 */
#include "shop/feature/ShopFeatureSwitches.h"

#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::shop {

PLAIN_INSTALLER(GiftingFeatureActivationServiceInstaller, GiftingFeatureActivationService)
PLAIN_INSTALLER(InGameShopActivationServiceInstaller, InGameShopActivationService)

}  // namespace dezaz::shop
