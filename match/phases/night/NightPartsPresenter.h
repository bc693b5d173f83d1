#pragma once

#include "match/phases/PhasePresenter.h"

namespace dezaz::match {

// Keeps the times of the night's three parts for the ability popups, and tells what the dezaz have chosen.
class NightPartsPresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;

private:
    template <class Announcement, class Attribute>
    void FollowPart(Handlers& handlers);
};

}  // namespace dezaz::match
