#pragma once

#include <string>

#include "match/bootstrap/MatchPresenter.h"

namespace dezaz::match {

// The notices about what the game master did, or could not do. The server chooses who gets which; none is replayed.
class GameMasterModeMessagesPresenter final : public MatchPresenter {
public:
    using MatchPresenter::MatchPresenter;
    void Listen(Handlers& handlers) override;

private:
    struct Notice {
        const char* message;
        // Otherwise the next phase closes it.
        bool outlastsPhase = false;
        const char* title = "اخطار";
        const char* button = "تایید";
    };

    template <class T>
    void Tell(Handlers& handlers, Notice notice);
    void Show(const Notice& notice, std::int64_t number);
};

}  // namespace dezaz::match
