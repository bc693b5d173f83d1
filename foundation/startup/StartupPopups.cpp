/*
 * Turns the server's messages for one place into popups that share a single count of those still
 * unconfirmed. The confirmation that brings the count to zero calls onClose, unless a message
 * halts the game, which quits instead.
 */
#include "foundation/startup/StartupPopups.h"

#include "data/services/config/CommonConfigDataCollector.h"
#include "data/services/messages/Popup_Message.h"
#include "engine/loop/Application.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/PopupPriorities.h"

namespace dezaz::foundation {

void DisplayPopupsFor(MessagePopupFromServerPlace place, Action onClose) {
    std::vector<MessagePopupFromServer> messages = data::CommonConfigDataCollector::PopupsList();
    std::erase_if(messages, [place](const MessagePopupFromServer& message) { return message.place != place; });
    // Without popups there would be no confirmation to call onClose.
    if (messages.empty()) return Call(onClose);

    // Shared by all the confirm actions, which outlive this call. Three messages count 3, 2, 1, 0,
    // in whatever order they are confirmed.
    const auto unconfirmed = std::make_shared<size_t>(messages.size());
    for (const MessagePopupFromServer& message : messages) {
        const Action confirm = [haltsGame = message.shouldHaltGame, unconfirmed, onClose] {
            // Leaves the count as it is, so onClose never runs once a halting message is among
            // them.
            if (haltsGame) return Application::Quit();
            if (--*unconfirmed == 0) Call(onClose);
        };
        Popups().EnqueuePopup<data::Popup_Message>(
            popup_priorities::serverMessage, [message, confirm](data::Popup_Message& popup) {
                popup.Setup(message.title, message.message, message.confirmButtonText, data::DialogDto::defaultCaption,
                            confirm);
                // A popup closed without its confirm would leave the count above zero, and the
                // caller would wait forever.
                popup.DisableBackgroundClose()->DisableBackButton();
            });
    }
}

}  // namespace dezaz::foundation
