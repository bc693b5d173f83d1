/*
 * Offers the player's last match to spectators: the id stored in LastMatchID becomes a
 * JoinSpectator link, and a popup is set up with it. The operation is reflected.
 */
#include "foundation/startup/links/ShareMatchSpectatorDeepLink.h"

#include "data/store/DataFields.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/ApplicationManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "social/groups/Popup_ShareSpectatorDeepLink.h"

namespace dezaz::foundation {

REFLECT(ShareMatchSpectatorDeepLink, Operation(OpenJoinSpectatorPopup))

void ShareMatchSpectatorDeepLink::OpenJoinSpectatorPopup() {
    // The link is made only if a popup did open.
    if (auto* popup = Popups().OpenPopup<social::Popup_ShareSpectatorDeepLink>())
        popup->Setup(GenerateJoinSpectatorDeepLink());
}

// Reads the id at the moment of the call. With "m1" stored, the link ends in
// "?spectate_match?match!m1".
std::string ShareMatchSpectatorDeepLink::GenerateJoinSpectatorDeepLink() {
    return ServiceLocator::Find<ApplicationManager>().GenerateDeepLinkUrl(
        DeepLinkType::JoinSpectator, {{"match", data::Field<data::LastMatchID>().value}});
}

}  // namespace dezaz::foundation
