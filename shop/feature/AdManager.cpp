#include "shop/feature/AdManager.h"

#include "engine/base/Lists.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::shop {
namespace {

JsonNode VideoPackageOf(const JsonNode& packages, std::string_view currency) {
    constexpr int videoReward = 4;
    const JsonNode* found = FindIf(packages.Items(), [currency](const JsonNode& package) {
        return package["type"].AsInt() == videoReward && package["items"][0]["currency"]["name"].AsString() == currency;
    });
    return found ? *found : JsonNode();
}

}  // namespace

PLAIN_INSTALLER(AdManager_ServiceInstaller, AdManager)

Task<> AdManager::Load() {
    const JsonNode packages = co_await data::FetchList("/api/reward/package/list_with_item/");
    coinAdPackage = VideoPackageOf(packages, "Coin");
    gemAdPackage = VideoPackageOf(packages, "Gem");
}

}  // namespace dezaz::shop
