/*
 * Registers itself for game events when it is built, and answers a CouldntGetDataFromServerEvent
 * with a message popup that neither the background nor the back button closes.
 */
#include "data/services/messages/ErrorEventPresentationHandler.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::data {

PLAIN_INSTALLER(ErrorEventPresentationHandler_ServiceInstaller, ErrorEventPresentationHandler)

ErrorEventPresentationHandler::ErrorEventPresentationHandler() {
    foundation::Events().Register(this);
}

void ErrorEventPresentationHandler::OnEvent(const foundation::GameEvent& event, Object*) {
    if (!event.Is<CouldntGetDataFromServerEvent>()) return;
    // Setup gets no action here, so the close button shows and is the way out.
    OpenMessagePopup()
        .Setup(DialogTexts::title_internetIsntConnected, DialogTexts::message_internetIsntConnected)
        ->DisableBackgroundClose()
        ->DisableBackButton();
}

}  // namespace dezaz::data
