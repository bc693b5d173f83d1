/*
 * Turns a sender's and a receiver's id into board positions and throws the emote's picture from
 * one to the other. The boards come from the controller given to Setup, which must therefore run
 * before the first SendEmote.
 */
#include "classic/boards/emotes/EmoteMotionPresenter.h"

#include "classic/boards/PlayerInfoPresenterController.h"
#include "data/items/EmotePresentationConfigRepository.h"
#include "engine/reflect/Reflect.h"
#include "match/emotes/EmotePresentation.h"

namespace dezaz::classic {

REFLECT(EmoteMotionPresenter, Base(Component))

void EmoteMotionPresenter::Setup(PlayerInfoPresenterController& boards) {
    _playerInfoPresenterController = &boards;
}

void EmoteMotionPresenter::SendEmote(int senderId, int receiverId, const std::string& emoteName) {
    const auto config = data::EmoteConfigs()->FindEmotePresentationConfig(emoteName);
    const PlayerInfoPresenter* sender = _playerInfoPresenterController->GetPlayerPresenter(senderId);
    PlayerInfoPresenter* receiver = _playerInfoPresenterController->GetPlayerPresenter(receiverId);
    // An id without a board stops the emote too, before anything flies or any icon changes.
    if (!config || !sender || !receiver) return;
    // The callback handed to the throw changes the receiver's icon. It captures the name by value,
    // since the caller's string may be gone by the time it runs.
    match::EmotePresentation::Throw(*config, GetObject(), sender->GetTransform().WorldPosition(),
                                    receiver->GetTransform().WorldPosition(),
                                    Bind(receiver, [=] { receiver->ChangeEmoteOptionIcon(emoteName); }));
}

}  // namespace dezaz::classic
