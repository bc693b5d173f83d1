/*
 * Registers for reflection the parts of the popup that EmotePresenter fills.
 */
#include "match/board/emotes/SelectEmotePopup.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::match {

REFLECT(SelectEmotePopup, Base(SeatPopupView), currencies, emotes, emptyNotice)

}  // namespace dezaz::match
