#pragma once

#include "match/link/Handlers.h"

namespace dezaz::match {

class MatchScene;

// Base of what turns the server's messages into the screen. It ends with the match, and so do its waiting tasks.
class MatchPresenter : public Object {
public:
    explicit MatchPresenter(MatchScene& matchScene) : scene(matchScene) {}

    // Says which messages it takes.
    virtual void Listen(Handlers& /*handlers*/) {}

protected:
    MatchScene& scene;
};

}  // namespace dezaz::match
