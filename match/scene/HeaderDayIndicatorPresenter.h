#pragma once

#include "match/bootstrap/MatchPresenter.h"

namespace dezaz::match {

// Names the blind day in the header. The other days and the nights are named by their announcers.
class HeaderDayIndicatorPresenter final : public MatchPresenter {
public:
    using MatchPresenter::MatchPresenter;
    void Listen(Handlers& handlers) override;
};

}  // namespace dezaz::match
