/*
 * Leads from a match back to the menu. The three public methods differ in which GameplayPort
 * method ends the match and which menu request follows. EndMatchThen gives them one order: request
 * the user's profile, end the match, close the closable popups, show the menu.
 */
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "realtime/link/AbstractMetaGameplayPort.h"
#include "server/account/UserAccountManager.h"

namespace dezaz::foundation {
namespace {

using GameplayPort = realtime::AbstractMetaGameplayPort;

void EndMatchThen(void (GameplayPort::*terminate)(bool), bool mustWipeMatchId, Action showMenu) {
    // Captures by value, because it runs as a callback of the profile request, possibly after
    // EndMatchThen has returned.
    const Action leave = [=] {
        (ServiceLocator::Find<GameplayPort>().*terminate)(mustWipeMatchId);
        Popups().CloseAllClosablePopup();
        showMenu();
    };
    // The same action serves both outcomes, so a failed profile request still leaves the match.
    ServiceLocator::Find<server::UserAccountManager>().GetThisUserProfile(leave, leave);
}

}  // namespace

void ApplicationManagerSceneController::ChangeSceneToMetaAfterGameplaySession(bool mustWipeMatchId,
                                                                              bool autoStartMatch) {
    EndMatchThen(&GameplayPort::TerminateGameplaySession, mustWipeMatchId,
                 Bind(this, [this, autoStartMatch] { RequestToChangeSceneToMeta(autoStartMatch); }));
}

void ApplicationManagerSceneController::ChangeMetaNavigationToHome(bool mustWipeMatchId, bool autoStartMatch) {
    EndMatchThen(&GameplayPort::TerminateGameplaySession, mustWipeMatchId,
                 Bind(this, [this, autoStartMatch] { RequestToChangeSlideToMetaHome(autoStartMatch); }));
}

void ApplicationManagerSceneController::ChangeSceneToMetaAfterGameplayPhoton(bool mustWipeMatchId) {
    EndMatchThen(&GameplayPort::TerminateGameplayPhoton, mustWipeMatchId,
                 Bind(this, [this] { RequestToChangeSceneToMeta(false); }));
}

}  // namespace dezaz::foundation
