#include "classic/boards/emotes/EmoteMotionPresenter.h"

#include "classic/boards/PlayerInfoPresenterController.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(EmoteMotionPresenter, Base(Component))

void EmoteMotionPresenter::Setup(PlayerInfoPresenterController& boards) {
    _playerInfoPresenterController = &boards;
}

void EmoteMotionPresenter::SendEmote(int, int receiverId, const std::string& emoteName) {
    if (PlayerInfoPresenter* receiver = _playerInfoPresenterController->GetPlayerPresenter(receiverId))
        receiver->ChangeEmoteOptionIcon(emoteName);
}

}  // namespace dezaz::classic
