#pragma once

#include "match/bootstrap/MatchPresenter.h"
#include "match/link/contract/EndResponses.h"

namespace dezaz::match {

// The server's refusal of a request says nothing that the player could use; taking it keeps it out of the error
// reports.
struct FailedResponsePresenter final : MatchPresenter {
    using MatchPresenter::MatchPresenter;
    void Listen(Handlers& handlers) override {
        handlers.Both<FailedResponseModel>([] {});
    }
};

}  // namespace dezaz::match
