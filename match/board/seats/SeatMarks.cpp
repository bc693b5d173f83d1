/*
 * Registers the marks of a seat for reflection, each under its base, and passes the text of the
 * context menu's button to its label, the one field that is listed here.
 */
#include "match/board/seats/SeatMarks.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::match {

REFLECT(PlayerSilenceView, Base(ShownOrHiddenView))
REFLECT(PlayerChallengeAcceptedView, Base(ShownOrHiddenView))
REFLECT(NextPlayerView, Base(ShownOrHiddenView))
REFLECT(PlayerConnectionView, Base(ShownOrHiddenView))
REFLECT(PlayerGameMasterOptionView, Base(ShownOrHiddenView))
REFLECT(PlayerContextMenuView, Base(ButtonView))
REFLECT(PlayerContextMenuButtonView, Base(ButtonView), labelText)

void PlayerContextMenuButtonView::SetButtonText(std::string text) {
    labelText->SetText(std::move(text));
}

}  // namespace dezaz::match
