/*
 * Declares the presenter that opens a numbered night, live or on a catch-up.
 */
#pragma once

#include "match/link/contract/PhaseResponses.h"
#include "match/phases/PhasePresenter.h"

namespace dezaz::match {

class AnnounceStartNightPresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;

private:
    // Takes the message by value: the coroutine still reads it after its wait, when a reference
    // could dangle.
    Task<> Announce(NightAnnouncementResponse night);
    void CatchUp(const NightAnnouncementResponse& night);
    void EndTheDay(const NightAnnouncementResponse& night);
    void ShowTheNight(int nightNumber, TitleTicket ticket);
    void RevealRoleCosmetics();
};

}  // namespace dezaz::match
