#pragma once

#include "match/link/contract/LastMoveResponses.h"
#include "match/phases/PhasePresenter.h"
#include "match/roles/cards/MatchCard.h"

namespace dezaz::match {

class LastMoveCardPickerView;
class LastMoveDistributeCardView;
class TableItemView;

// The draw of a last-move card: the cards fly to the leaving player, he picks one, and all are shown which it was.
class LastMoveCardPresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;

private:
    Task<> Draw(LastMoveCardAnnouncement draw);
    Task<> FlyCardsTo(int playerId, int count);
    Task<> Reveal(LastMoveCardSelectionResultResponse result);
    void EndPicking();
    void ClearTheCards();
    CardFace FaceOf(LastMoveCardType card) const;

    std::vector<Ref<LastMoveDistributeCardView>> cards_;
    Ref<LastMoveCardPickerView> picker_;
    // It makes room for the cards.
    Ref<TableItemView> hiddenTableItem_;
    // Counts on with every message, so that what still waits for an older one gives up.
    int step_ = 0;
};

}  // namespace dezaz::match
