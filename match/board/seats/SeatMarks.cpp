#include "match/board/seats/SeatMarks.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::match {

REFLECT(PlayerSilenceView, Base(ShownOrHiddenView))
REFLECT(PlayerChallengeAcceptedView, Base(ShownOrHiddenView))
REFLECT(NextPlayerView, Base(ShownOrHiddenView))
REFLECT(PlayerConnectionView, Base(ShownOrHiddenView))
REFLECT(PlayerGameMasterOptionView, Base(ShownOrHiddenView))
REFLECT(PlayerContextMenuView, Base(ButtonView))

}  // namespace dezaz::match
