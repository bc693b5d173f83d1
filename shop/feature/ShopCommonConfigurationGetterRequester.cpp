#include "shop/feature/ShopCommonConfigurationGetterRequester.h"

#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::shop {

PLAIN_INSTALLER(ShopCommonConfigurationGetterRequesterInstaller, ShopCommonConfigurationGetterRequester)

Task<> ShopCommonConfigurationGetterRequester::Load() {
    configuration = co_await data::FetchObject("/api/shop/configuration/", data::FeatureConfigType::ShopConfiguration);
}

}  // namespace dezaz::shop
