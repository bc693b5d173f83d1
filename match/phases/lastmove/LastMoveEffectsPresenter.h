#pragma once

#include "match/link/contract/LastMoveResponses.h"
#include "match/phases/PhasePresenter.h"

namespace dezaz::match {

// What the table sees while a last-move card is played, and what the card leaves on the seats.
class LastMoveEffectsPresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;

private:
    template <class Announcement>
    void AnnounceChoosing(Handlers& handlers, DateTime Announcement::* start, DateTime Announcement::* end,
                          std::string_view cardName);
    template <class Removal, class Mark>
    void RemoveMarkOn(Handlers& handlers);
    void ShowSilence(const SilenceOfLambsSelectionResultResponse& result);
    void ShowGreenPath(const GreenPathSelectionResult& result);
    void AnnounceFaceOff();
    void AnnounceGuess(const BeautifulMindResultResponse& result);
};

}  // namespace dezaz::match
