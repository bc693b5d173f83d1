/*
 * Opens a bubble beside a seat and runs the choice that is tapped in it. ShowBeside remembers
 * where the seat is, shows the view, places the bubble and lets it grow from 0.7 to full size.
 */
#include "rooms/views/panels/InLobbyBubbleView.h"

#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"
#include "match/board/seats/SeatPopupView.h"

namespace dezaz::rooms {

REFLECT(SeatBubbleView, Base(View), bubble)
REFLECT(InLobbyBubbleView, Base(SeatBubbleView), showProfileButton, sendFriendRequestButton, reportPlayerButton)

void SeatBubbleView::ShowBeside(const SceneObject& seat) {
    // Kept so that Place can run again later without the seat.
    seatPosition_ = seat.GetTransform().WorldPosition();
    Show();
    Place();
    bubble->GetTransform().SetScale(0.7f);
    Tweens::Scale(*bubble, 1, 0.2f).SetEase(Ease::OutBack);
}

void SeatBubbleView::Place() {
    match::PlaceBesideSeat(*bubble, GetObject(), seatPosition_);
}

void InLobbyBubbleView::Open(const ViewPlacement& seat, Choices choices) {
    const auto offer = [this](Button& button, Action choice) {
        button.SetListener(this, [this, choice] {
            // The bubble closes before the choice runs, so whatever the choice opens comes after
            // it. Each listener holds its own copy of the choice.
            Close();
            Call(choice);
        });
    };
    offer(*showProfileButton, choices.showProfile);
    offer(*sendFriendRequestButton, choices.addFriend);
    offer(*reportPlayerButton, choices.report);
    ShowBeside(*seat);
}

}  // namespace dezaz::rooms
