#pragma once

#include "match/link/contract/PhaseResponses.h"
#include "match/phases/PhasePresenter.h"

namespace dezaz::match {

class TableItemView;

// What the players have in front of them: the first of their table items after the deal, and the next one each day.
class RotationalCosmeticItemsPresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;
    // Live, one after the other.
    Task<> ShowFirstItems(Pace pace);

private:
    struct Item {
        Ref<TableItemView> view;
        std::string url;
    };

    Task<> UpdatePlayersTableItems(DayAnnouncementResponse day);
    // Of the players who have one for that day.
    std::vector<Item> ItemsOfDay(int dayNumber) const;

    int rotationCount_ = 0;
};

}  // namespace dezaz::match
