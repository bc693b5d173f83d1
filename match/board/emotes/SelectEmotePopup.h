#pragma once

#include "match/board/seats/SeatPopupView.h"

namespace dezaz::match {

// The player's coins and gems, and the emotes that he can throw at a seat.
class SelectEmotePopup final : public SeatPopupView {
public:
    Ref<SceneObject> currencies;
    Ref<SceneObject> emotes;
    Ref<SceneObject> emptyNotice;
};

}  // namespace dezaz::match
