/*
 * Swaps the bottom bar's sprite and the objects that go with it. Setup stores the three sprites
 * and shows the usual one, so it has to come before the other two methods.
 */
#include "classic/ui/hud/FooterPresenter.h"

#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(FooterPresenter, Base(Component), image, myTurnText, cardSlot, spectatorText)

void FooterPresenter::Setup(Sprite usualFooter, Sprite myTurnFooter, Sprite watchingFooter) {
    footer = std::move(usualFooter);
    myTurn = std::move(myTurnFooter);
    spectatorFooter = std::move(watchingFooter);
    image->SetSprite(footer);
}

void FooterPresenter::SetMyTurnFooterActivate(bool state) {
    image->SetSprite(state ? myTurn : footer);
    myTurnText->SetActive(state);
}

// The other methods don't undo this: the spectator text stays on and the card slot stays hidden.
void FooterPresenter::SetSpectatorFooter() {
    image->SetSprite(spectatorFooter);
    spectatorText->SetActive(true);
    cardSlot->SetActive(false);
}

}  // namespace dezaz::classic
