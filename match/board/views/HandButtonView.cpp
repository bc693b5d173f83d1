/*
 * Adds a hand to a footer button and replays its current gesture once whenever the button is
 * shown, even if already visible.
 */
#include "match/board/views/HandButtonView.h"

#include "engine/reflect/Reflect.h"
#include "match/board/views/HandGraphic.h"

namespace dezaz::match {

REFLECT(HandButtonView, Base(ButtonView), hand)

void HandButtonView::Show() {
    ButtonView::Show();
    hand->PlayGesture(Playback::Once);
}

void HandButtonView::SetHand(const HandItemAsset& handItem) {
    hand->SetHand(handItem);
}

}  // namespace dezaz::match
