#pragma once

#include "match/phases/PhasePresenter.h"

namespace dezaz::match {

// The banner with which a match begins. A player who returns does not see it.
class PhaseAnnouncerPresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;
};

}  // namespace dezaz::match
