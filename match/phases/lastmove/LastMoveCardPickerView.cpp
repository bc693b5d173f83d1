/*
 * Lays out face-down cards as buttons and turns the first one tapped into the face that was handed
 * in. The popup closes after the pick has been read, or when its duration runs out.
 */
#include "match/phases/lastmove/LastMoveCardPickerView.h"

#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::match {
namespace {

// Added to the time of the turn itself, so the face can be read before the popup closes.
constexpr float pickedCardReadingSeconds = 1;

}  // namespace

REFLECT(LastMoveCardPickerView, Base(PopupView), cardsContainer, cardTemplate)

void LastMoveCardPickerView::Show(int cardCount, CardFace drawn, float duration) {
    drawn_ = std::move(drawn);
    for (int index = 0; index < cardCount; ++index) {
        Button& button = *Instantiate<Button>(cardTemplate, cardsContainer);
        MatchCard* card = button.GetObject().GetComponentInChildren<MatchCard>();
        button.SetListener(this, [this, card] { Pick(*card); });
    }
    OpenPopup();
    Tweens::DelayedCall(this, duration, [this] { ClosePopup(); }).InRealTime();
}

void LastMoveCardPickerView::Pick(MatchCard& card) {
    // Only the first tap counts; a second card would show the same face.
    if (std::exchange(isAlreadySelected_, true)) return;
    card.Reveal(drawn_);
    RunAfter(MatchCard::revealSeconds + pickedCardReadingSeconds, [this] { ClosePopup(); });
}

}  // namespace dezaz::match
