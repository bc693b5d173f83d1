#pragma once

#include "match/bootstrap/MatchPresenter.h"

namespace dezaz::match {

// The players' verdict on the game master: a button while the server allows it, and its popup.
class RateGodPresenter final : public MatchPresenter {
public:
    using MatchPresenter::MatchPresenter;
    void Listen(Handlers& handlers) override;
    void OpenRateGod();

private:
    void ShowRateGodButton(bool isAvailable);
};

}  // namespace dezaz::match
