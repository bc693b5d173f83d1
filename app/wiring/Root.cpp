/*
 * Creates and registers the social socket when the root component is ready, and gives access to a
 * few shop and reward services.
 */
#include "app/wiring/SocialServices.h"
#include "engine/scene/Component.h"
#include "foundation/app/ClientWiring.h"
#include "foundation/app/LayerManagers.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/rewards/packages/PackageClaimerService.h"
#include "shop/feature/AdManager.h"
#include "shop/offers/starter/StarterPackContainer.h"
#include "social/hub/link/SocketIOManager.h"

namespace dezaz::foundation {

void ClientWiring::OnRootReady(Component& root) {
    const auto socket = std::make_shared<social::SocketIOManager>();
    ServiceLocator::Register(socket);
    // Events() gets a raw pointer, so once this function returns the locator's shared pointer has
    // to keep the socket alive.
    Events().Register(socket.get());
    // May fire again on a reconnection; RegisterRequireServices then returns early if the manager
    // exists.
    socket->OnConnected.Connect(&root, RegisterRequireServices);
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
