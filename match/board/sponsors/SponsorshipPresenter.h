#pragma once

#include "engine/async/Task.h"
#include "match/bootstrap/MatchPresenter.h"

namespace dezaz::match {

class SponsorshipView;

// Asks the backend for the sponsors' pictures once the table has been laid. A failure shows nothing.
class SponsorshipPresenter final : public MatchPresenter {
public:
    explicit SponsorshipPresenter(MatchScene& matchScene);

    Task<> Present();

private:
    Ref<SponsorshipView> view_;
};

}  // namespace dezaz::match
