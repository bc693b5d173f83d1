#include "classic/online/MatchEndNotice.h"

#include "data/services/messages/Popup_Message.h"
#include "foundation/app/ApplicationManagerSceneController.h"

namespace dezaz::classic {

void ShowMatchEndNotice(std::string title, std::string message, StoredMatchId storedMatchId) {
    const auto returnToMenu = [storedMatchId] {
        foundation::SceneController().ChangeSceneToMetaAfterGameplaySession(storedMatchId == StoredMatchId::Wipe);
    };
    // Its button is the only way out of a match that is over.
    data::OpenBlockingMessagePopup().Setup(std::move(title), std::move(message), data::DialogDto::defaultCaption,
                                           data::DialogDto::defaultCaption, returnToMenu);
}

}  // namespace dezaz::classic
