#pragma once

#include "match/phases/PhasePresenter.h"

namespace dezaz::match {

// Clears the table between day and night, and between the night's parts.
class TransitionsPresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;

private:
    void EndDay();
    void EndNightPart(std::initializer_list<GameplayState> states);
    Task<> EndNightAfterItsSound();
    void EndNight();
    void ClearNightAway(TitleTicket ticket);
};

}  // namespace dezaz::match
