#pragma once

#include <functional>

#include "match/bootstrap/MatchPresenter.h"
#include "match/link/contract/Request.h"

namespace dezaz::match {

class PingingIndicatorView;
struct PlayerPingResponse;

// Lets the speaker accuse or defend a player by tapping his seat, and shows the pings of all. It asks the
// feature's switch anew each time.
class PingingIndicatorPresenter final : public MatchPresenter {
public:
    explicit PingingIndicatorPresenter(MatchScene& matchScene);

    void Listen(Handlers& handlers) override;

    // Nothing shows until the server has answered.
    void Execute(PingType pingType, int receiverId);

    // For the developer tools: with sender, receiver and kind; true keeps the ping from the server.
    std::function<bool(int, int, PingType)> trySimulateServerResponse;

private:
    void OfferTheStances();
    void Present(const PlayerPingResponse& ping);

    Ref<PingingIndicatorView> view_;
};

}  // namespace dezaz::match
