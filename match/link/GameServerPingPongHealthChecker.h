#pragma once

#include "engine/async/Task.h"
#include "foundation/app/EventManager.h"
#include "match/bootstrap/MatchPresenter.h"

namespace dezaz::match {

// Once the match has started, asks the server at intervals whether it still runs it, and leaves when an answer fails
// to come. The configuration switches it on.
class GameServerPingPongHealthChecker final : public MatchPresenter, public foundation::EventListener {
public:
    explicit GameServerPingPongHealthChecker(MatchScene& matchScene);

    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

private:
    Task<> Check();
    void SendPing();

    Task<> checking_;
    bool doesPongReceived_ = false;
};

}  // namespace dezaz::match
