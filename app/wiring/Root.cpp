#include "engine/scene/Component.h"
#include "foundation/app/ClientWiring.h"
#include "foundation/app/LayerManagers.h"
#include "foundation/app/NotBuiltYet.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/rewards/packages/PackageClaimerService.h"
#include "meta/seasonpass/SeasonPassMenuService.h"
#include "shop/feature/AdManager.h"
#include "shop/offers/starter/StarterPackContainer.h"
#include "social/hub/SocketIOManager.h"

namespace dezaz::foundation {
namespace {

void RegisterRequireServices() {
    if (!ServiceLocator::TryFind<social::SocialManager>())
        ServiceLocator::Register(std::make_shared<social::SocialManager>());
}

}  // namespace

void ClientWiring::OnRootReady(Component& root) {
    const auto socket = std::make_shared<social::SocketIOManager>();
    ServiceLocator::Register(socket);
    socket->OnConnected.Connect(&root, RegisterRequireServices);
}

void ClientWiring::OnSplashShown() {
    if (auto* seasonPass = IfBuilt<meta::SeasonPassMenuService>()) seasonPass->CreateCurrencyMetaUpdater();
}

void ClientWiring::ResetStarterPack() {
    shop::offers::StarterPacks().ResetStarterPack();
}

shop::AdManager& LayerOneManager::GetAdManager() {
    return ServiceLocator::Find<shop::AdManager>();
}

meta::PackageClaimerService& LayerOneManager::GetPackageClaimer() {
    return ServiceLocator::Find<meta::PackageClaimerService>();
}

}  // namespace dezaz::foundation
