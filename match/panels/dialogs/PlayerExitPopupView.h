#pragma once

#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"

namespace dezaz::match {

// Asks a player who is out whether he really wants to leave.
class PlayerExitPopupView final : public PopupView {
public:
    void SetPopupButtonConfirmActions(Action onConfirm) { onConfirm_ = std::move(onConfirm); }

private:
    REFLECTED(PlayerExitPopupView)

    void Confirm();

    Action onConfirm_;
};

}  // namespace dezaz::match
