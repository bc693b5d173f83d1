#pragma once

#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"

namespace dezaz::match {

// Asks a player who is out whether he really wants to leave. Either answer closes it.
class PlayerExitPopupView final : public PopupView {
public:
    void SetPopupButtonConfirmActions(Action onConfirm) { onConfirm_ = std::move(onConfirm); }
    void SetPopupButtonCloseActions(Action onClose) { onClose_ = std::move(onClose); }

private:
    REFLECTED(PlayerExitPopupView)

    void Answer(bool isLeaving);

    Action onConfirm_;
    Action onClose_;
};

}  // namespace dezaz::match
