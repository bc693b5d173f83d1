/*
 * Puts one SocialManager in the locator and takes it out again. A repeated registration returns
 * early, so a reconnection keeps the present manager, and a new one is registered before its Setup
 * runs.
 */
#include "app/wiring/SocialServices.h"

#include "foundation/locator/ServiceLocator.h"
#include "social/hub/chat/model/SocialManager.h"
#include "social/hub/link/SocketIOManager.h"

namespace dezaz::foundation {

void RegisterRequireServices() {
    if (ServiceLocator::TryFind<social::SocialManager>()) return;
    const auto manager = std::make_shared<social::SocialManager>();
    ServiceLocator::Register(manager);
    manager->Setup(social::SocialSocket());
}

void UnRegisterRequireServices() {
    ServiceLocator::UnRegisterAll<social::SocialManager>();
}

}  // namespace dezaz::foundation
