#pragma once

#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"

namespace dezaz::match {

// Towards the middle of the screen, which is the bubble's parent, and never over its edge.
void PlaceBesideSeat(SceneObject& bubble, SceneObject& screen, Vec2 seatInWorld);

// Base of the popups that open beside a seat, on its inner side and wholly on the screen. A tap elsewhere closes them.
class SeatPopupView : public PopupView {
public:
    // When it has been filled: its size decides where it fits.
    void OpenBeside(const SceneObject& seat);
};

// The menu of another player's seat. Each choice closes it.
class InGameBubbleOptionPopupView final : public SeatPopupView {
public:
    enum class Choice { Profile, Report, AddFriend };

    Callback<Choice> onChosen;

private:
    REFLECTED(InGameBubbleOptionPopupView)
    void Choose(Choice choice);
};
REFLECT_ENUM(InGameBubbleOptionPopupView::Choice, Profile, Report, AddFriend)

}  // namespace dezaz::match
