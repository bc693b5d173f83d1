#pragma once

#include "match/bootstrap/MatchPresenter.h"

namespace dezaz::match {

class MessageDialogView;

// The server closes the match, or calls it off.
class GameEndPresenter final : public MatchPresenter {
public:
    using MatchPresenter::MatchPresenter;

    void Listen(Handlers& handlers) override;

private:
    void ShowCancelDialog();

    Ref<MessageDialogView> cancelDialog_;
};

}  // namespace dezaz::match
