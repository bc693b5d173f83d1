/*
 * Installs the service that requests the shop's configuration and then calls exactly one of the
 * two actions, depending on the result.
 */
#include "shop/feature/ShopCommonConfigurationGetterRequester.h"

#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "shop/feature/catalogue/ShopConfigurationProvider.h"
#include "shop/feature/catalogue/ShopRequesters.h"

namespace dezaz::shop {

PLAIN_INSTALLER(ShopCommonConfigurationGetterRequesterInstaller, ShopCommonConfigurationGetterRequester)

Task<> ShopCommonConfigurationGetterRequester::SendRequest(Action onComplete, Action onFail) {
    const Result<JsonNode> configuration = co_await packages::RequestShopConfiguration();
    // Comes before onComplete, which may already read the new configuration.
    if (configuration) packages::ShopConfiguration().Initialize(*configuration);
    Call(configuration ? onComplete : onFail);
}

}  // namespace dezaz::shop
