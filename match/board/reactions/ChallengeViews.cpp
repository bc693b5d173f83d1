/*
 * Animates the hand of a player who asks for a challenge: it grows in, repeats its gesture while
 * it is up, and shrinks away before the view itself is hidden.
 */
#include "match/board/reactions/ChallengeViews.h"

#include "engine/async/Waits.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"
#include "match/board/views/HandGraphic.h"

namespace dezaz::match {

REFLECT(ChallengeRequestView, Base(HandButtonView))
REFLECT(PlayerChallengeView, Base(ButtonView), hand)

void PlayerChallengeView::SetHand(const HandItemAsset& handItem) {
    hand->SetHand(handItem);
}

void PlayerChallengeView::SetIntractableState(bool isIntractable) {
    button->SetInteractable(isIntractable);
}

void PlayerChallengeView::Show() {
    ButtonView::Show();
    // An earlier Hide may still be shrinking the content, and its completion would hide the view
    // that is now being shown.
    Tweens::KillAll(content.Get());
    content->GetTransform().SetScale(0);
    Tweens::Scale(*content, 1, 0.5f);
    StopAllRoutines();
    StartRoutine(Beckon());
}

void PlayerChallengeView::Hide() {
    StopAllRoutines();
    // Disabled before the shrinking starts, so that no press gets through during that half second.
    SetIntractableState(false);
    Tweens::KillAll(content.Get());
    Tweens::Scale(*content, 0, 0.5f).OnComplete([this] { ButtonView::Hide(); });
}

Routine PlayerChallengeView::Beckon() {
    for (;;) {
        // The gestures start at about 0, 5, 9, 14 and 18 seconds, and so on until the routine is
        // stopped.
        for (double pause : {5, 4}) {
            hand->PlayGesture(Playback::Once);
            co_await Seconds(pause);
        }
    }
}

}  // namespace dezaz::match
