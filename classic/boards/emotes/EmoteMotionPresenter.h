#pragma once

#include "data/services/widgets/BasePresenter.h"

namespace dezaz::classic {

class PlayerInfoPresenterController;

// Flies the emotes from board to board.
class EmoteMotionPresenter final : public data::BasePresenter {
public:
    void Setup(PlayerInfoPresenterController& boards);
    // An emote without a configuration shows nothing.
    void SendEmote(int senderId, int receiverId, const std::string& emoteName);

private:
    Ref<PlayerInfoPresenterController> _playerInfoPresenterController;
};

}  // namespace dezaz::classic
