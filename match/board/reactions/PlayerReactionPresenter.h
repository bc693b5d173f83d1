#pragma once

#include "match/bootstrap/MatchPresenter.h"

namespace dezaz::match {

struct PlayerStickerResponse;

// Shows likes, dislikes and stickers on their senders' seats. They pass, so a return does not bring them back.
class PlayerReactionPresenter final : public MatchPresenter {
public:
    using MatchPresenter::MatchPresenter;

    void Listen(Handlers& handlers) override;

private:
    template <class GestureView>
    void ShowGesture(int sender);
    void ShowSticker(const PlayerStickerResponse& message);
};

}  // namespace dezaz::match
