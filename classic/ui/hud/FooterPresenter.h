#pragma once

#include "data/services/widgets/BasePresenter.h"
#include "engine/gfx/Sprite.h"

namespace dezaz {
class Image;
}

namespace dezaz::classic {

// The bar at the bottom, which lights up in the local player's turn.
class FooterPresenter final : public data::BasePresenter {
public:
    void Setup(Sprite usualFooter, Sprite myTurnFooter, Sprite watchingFooter);
    void SetMyTurnFooterActivate(bool state);
    void SetSpectatorFooter();

private:
    REFLECTED(FooterPresenter)

    Ref<Image> image;
    Ref<SceneObject> myTurnText;
    Ref<SceneObject> cardSlot;
    Ref<SceneObject> spectatorText;
    Sprite footer, myTurn, spectatorFooter;
};

}  // namespace dezaz::classic
