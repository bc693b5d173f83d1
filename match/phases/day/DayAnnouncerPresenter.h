/*
 * Shows the start of a day in the header and the day-and-night view, awaiting the change when live
 * and fast-forwarding it on catch-up.
 */
#pragma once

#include "match/link/contract/PhaseResponses.h"
#include "match/phases/PhasePresenter.h"

namespace dezaz::match {

class DayAnnouncerPresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;

private:
    Task<> Announce(DayAnnouncementResponse day);
    void CatchUp(const DayAnnouncementResponse& day);
    void WriteHeader(int dayNumber, TitleTicket ticket);
};

}  // namespace dezaz::match
