/*
 * Opens the popup that shares a match with spectators and makes the link for it. The match is read
 * from LastMatchID when the link is made, so the field must be set by then, and a later match
 * doesn't change a link already handed over.
 */
#include "social/groups/share/ShareMatchSpectatorDeepLink.h"

#include "data/store/DataFields.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/ApplicationManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "social/groups/share/Popup_ShareSpectatorDeepLink.h"

namespace dezaz::social {

REFLECT(ShareMatchSpectatorDeepLink, Operation(OpenJoinSpectatorPopup))

void ShareMatchSpectatorDeepLink::OpenJoinSpectatorPopup() {
    // Without a popup, no link is made.
    if (auto* popup = foundation::Popups().OpenPopup<Popup_ShareSpectatorDeepLink>())
        popup->Setup(GenerateJoinSpectatorDeepLink());
}

std::string ShareMatchSpectatorDeepLink::GenerateJoinSpectatorDeepLink() {
    return foundation::ServiceLocator::Find<foundation::ApplicationManager>().GenerateDeepLinkUrl(
        foundation::DeepLinkType::JoinSpectator, {{"match", data::Field<data::LastMatchID>().value}});
}

}  // namespace dezaz::social
