/*
 * Runs a loop that sends a ping, waits and looks for a pong. One event starts the loop and another
 * sets the flag that it reads after each wait, so the flag is all that joins the two. The first
 * wait without a pong ends the loop, drops the connection and goes to the menu.
 */
#include "match/link/GameServerPingPongHealthChecker.h"

#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/link/AFKSocketObserver.h"
#include "match/link/GameServerClient.h"
#include "match/link/api/GameServerConnectionService.h"
#include "match/link/api/LinkEvents.h"
#include "match/panels/result/MetaNavigator.h"

namespace dezaz::match {

GameServerPingPongHealthChecker::GameServerPingPongHealthChecker(MatchScene& matchScene) : MatchPresenter(matchScene) {
    if (data::Field<data::GameServerHealthCheckerAvailability>().value) foundation::Events().Register(this);
}

void GameServerPingPongHealthChecker::OnEvent(const foundation::GameEvent& event, Object*) {
    // A second start while the loop runs is ignored, since two loops would clear each other's
    // flag.
    if (event.Is<StartHealthCheckEvent>() && checking_.IsDone()) checking_ = Check();
    if (event.Is<PongReceivedEvent>()) doesPongReceived_ = true;
}

Task<> GameServerPingPongHealthChecker::Check() {
    constexpr int usualSeconds = 10;
    const int configuredSeconds = data::Field<data::GameServerHealthCheckerIntervalInSec>().value;
    do {
        // Cleared before the ping goes out, so that the pong of the last round does not count for
        // this one.
        doesPongReceived_ = false;
        SendPing();
        // Zero or a negative setting falls back to ten seconds: 0 waits 10, 25 waits 25.
        co_await Seconds(configuredSeconds > 0 ? configuredSeconds : usualSeconds);
        // After a long frame the pong may be waiting to be read.
        co_await NextFrame();
    } while (doesPongReceived_);

    Log::Warning("[GameServerPingPongHealthChecker] Pong received:False");
    AFKSocketObserver::DisconnectFromGame();
    MetaNavigator::NavigateToMeta();
}

void GameServerPingPongHealthChecker::SendPing() {
    GameServerClient* client = foundation::ServiceLocator::Find<GameServerConnectionService>().GetClient();
    const std::optional<std::string> matchId = ParseGuid(data::Field<data::ZuraMatchId>().value);
    const std::optional<std::string> clientId = ParseGuid(data::Field<data::ClientGuid>().value);
    // Without a ping the flag stays false, so unless a pong comes in anyway the loop leaves the
    // match after this wait.
    if (!client || !client->IsConnected() || !matchId || !clientId) {
        return Log::Warning("[GameServerPingPongHealthChecker] There is no match to ask about");
    }
    RunLoggingFailure([&] { client->SendDataToServer(Message::Bare(Ping{*matchId, *clientId})); });
}

}  // namespace dezaz::match
