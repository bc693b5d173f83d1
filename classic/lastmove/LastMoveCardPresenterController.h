#pragma once

#include "classic/views/CardConfigs.h"
#include "data/services/widgets/BasePresenter.h"
#include "engine/reflect/Reflected.h"

namespace dezaz::classic {

class LastMovePresenter;
struct InGameStaticConfigs;

// What the others see of a leaving player's draw: the cards fall in front of his seat, and the one he picks turns
// over in the middle of the table.
class LastMoveCardPresenterController final : public data::BasePresenter {
public:
    void Setup(Action onTableCleared) { resetAvailablePlayers = std::move(onTableCleared); }
    void ThrowCardsFrontPlayer(const std::vector<LastMoveStruct>& cards, Vec2 worldSpot,
                               const InGameStaticConfigs& art);
    // Waits until the cards have landed. Without such a card on the table it is done as soon as the others are gone.
    void ShowSelectedLastMoveCardToOthers(LastMove lastMove, Action doneAction);
    // Clears the table; a card of that kind is shown briefly first.
    void CheckLastMoveCardsRemainsOnTable(LastMove lastMove = LastMove::Default);

private:
    REFLECTED(LastMoveCardPresenterController)

    Routine Throw(Vec2 spot);
    Routine ShowSelected(LastMove lastMove, Action doneAction);
    void Reveal(LastMovePresenter& card, float scale, float seconds, Action doneAction);

    std::vector<Ref<LastMovePresenter>> currentLastMoveCards;
    bool canShowLastMove = false;
    RoutineHandle throwing_;
    Action resetAvailablePlayers;
};

}  // namespace dezaz::classic
