/*
 * Gives each on-or-off mark of a seat a class of its own, so that it can be looked up by type. The
 * work is done by the base's Show, Hide and SetVisible; the methods here only name the occasion.
 */
#pragma once

#include "match/board/views/ShownOrHiddenView.h"

namespace dezaz {
class Label;
}

namespace dezaz::match {

// The marks of a seat that are either there or not.

class PlayerSilenceView final : public ShownOrHiddenView {};
class PlayerChallengeAcceptedView final : public ShownOrHiddenView {};

class NextPlayerView final : public ShownOrHiddenView {
public:
    void SetNextPlayerIconVisibility(bool isShown) { SetVisible(isShown); }
};

class PlayerConnectionView final : public ShownOrHiddenView {
public:
    // The mark stands for a lost connection, hence the reversal: connected hides it, disconnected
    // shows it.
    void SetConnected() { Hide(); }
    void SetDisconnected() { Show(); }
};

class PlayerGameMasterOptionView final : public ShownOrHiddenView {
public:
    void ShowMasterOption() { Show(); }
    void HideMasterOption() { Hide(); }
};

// Lies on the seat's name.
class PlayerContextMenuView final : public ButtonView {};

class PlayerContextMenuButtonView final : public ButtonView {
public:
    void SetButtonText(std::string text);

private:
    REFLECTED(PlayerContextMenuButtonView)
    Ref<Label> labelText;
};

}  // namespace dezaz::match
