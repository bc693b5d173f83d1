/*
 * Serves both steps of the draw, with one entry method for each. Setup lays out the cards and
 * routes every pick through SetLastMove to the caller; ShowCard presents a single card and closes
 * the popup by itself.
 */
#include "classic/lastmove/Popup_LastMove.h"

#include "classic/lastmove/LastMovePresenter.h"
#include "classic/popups/PopupsStaticTexts.h"
#include "classic/ui/PresenterUtilities.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"

namespace dezaz::classic {

REFLECT(Popup_LastMove, Base(foundation::BasePopup), cardsParent, shownCardParent, headerText)

void Popup_LastMove::Setup(const std::vector<LastMoveStruct>& lastMoves, const InGameStaticConfigs& art,
                           Callback<LastMove> onPicked) {
    onPicked_ = std::move(onPicked);
    headerText->SetText(PopupsStaticTexts::LastMoveCardChoosePrompt);
    for (const LastMoveStruct& lastMove : lastMoves) {
        cards_.push_back(Instantiate<LastMovePresenter>(cardsParent));
        cards_.back()->Setup(lastMove, art, Bind(this, &Popup_LastMove::SetLastMove));
    }
    SetMaxScale();
}

void Popup_LastMove::SetLastMove(LastMove lastMove) {
    for (const auto& card : cards_) {
        // All the cards are locked before the pick is reported, the picked one included, so a
        // second tap cannot pick again.
        card->SetButtonInteractable(false);
        // Shrinks the figure and not the card, which keeps its own place.
        if (card->GetLastMove() != lastMove) Tweens::Scale(*card->figure, 0, 0.3f);
    }
    Call(onPicked_, lastMove);
}

void Popup_LastMove::ShowCard(int exitPlayerId, const LastMoveStruct& lastMove, const InGameStaticConfigs& art,
                              Action doneAction) {
    SetDoneAction(std::move(doneAction));
    headerText->SetText(Format(PopupsStaticTexts::LastMoveCardWasChosen, PresenterUtility::SeatNumber(exitPlayerId)));
    auto& card = *Instantiate<LastMovePresenter>(shownCardParent);
    // No receiver is passed, so this card cannot be tapped.
    card.Setup(lastMove, art);
    card.ShowCard();
    Tweens::Scale(*card.figure, 2.4f, 1);
    SetMaxScale();
    // Nothing else here closes the popup, so this timer ends the showing.
    RunAfter(10, [this] { Dismiss(); });
}

}  // namespace dezaz::classic
