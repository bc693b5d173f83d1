#include "data/services/messages/ExitPrompt.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "engine/loop/Application.h"

namespace dezaz::data {

void OpenExitPrompt() {
    using namespace DialogTexts;
    // The confirm button is the one that stays; it shows only with an action.
    OpenMessagePopup().Setup(
        title_ExitApp, message_ExitApp, confirmButtonTitle_ExitApp, cancelButtonTitle_ExitApp, [] {},
        &Application::Quit);
}

}  // namespace dezaz::data
