#include "app/testing/ClassicLockstep.h"

#include <thread>

#include "classic/agents/standin/AgentCrew.h"
#include "classic/ui/testing/TablePlayer.h"
#include "engine/base/Global.h"
#include "engine/loop/Engine.h"
#include "engine/loop/MainThread.h"
#include "engine/scene/Scene.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchPresenceManager.h"
#include "standin/realtime/RealtimeServer.h"

namespace dezaz {
namespace {

std::string SearchingPlayers() {
    return ToText(RemoteStandIns::Realtime().With([](auto& service) { return service.TicketCount(); }));
}

std::string SeatedAgents() {
    return ToText(std::ranges::count_if(RemoteStandIns::Agents().Agents(), [](const auto& agent) {
        return agent->Connection().Presences().GetThisUserID() >= 0;
    }));
}

// The call is answered only after all that was sent before it, either way.
void AwaitTheNetwork(realtime::NakamaManager* connection) {
    if (connection && connection->IsConnected()) connection->GetSocket().Rpc("get_utc_time", {}, {});
    while (OutsideWork::Any()) {
        std::this_thread::sleep_for(std::chrono::microseconds(200));
        RemoteProcess::OwnEngine().Step(0);
    }
}

void LetAgentsPlayASecond(const std::string&) {
    standin::AgentCrew& crew = RemoteStandIns::Agents();
    for (int frame = 0; frame < 5; ++frame) {
        RemoteProcess::OwnEngine().Step(0.2f);
        crew.Step();
    }
    AwaitTheNetwork(crew.IsEmpty() ? nullptr : &crew.Agents().back()->Connection());
}

std::string PlayASecond() {
    auto& player = Global<std::optional<classic::TablePlayer>>();
    if (!player) player.emplace(RemoteProcess::OwnEngine());
    const bool isOver = player->PlayUntil([] { return Scene::FindObject("Popup_MatchResult") != nullptr; }, 1);
    AwaitTheNetwork(foundation::ServiceLocator::TryFind<realtime::NakamaManager>());
    return isOver ? "over" : "playing";
}

}  // namespace

void ClassicLockstep::Add(RemoteClient& player) {
    players_.push_back(&player);
    standIns_.Await(SearchingPlayers, ToText(players_.size()));
    player.HoldClock();
}

void ClassicLockstep::PlayToTheResult() {
    standIns_.Do(
        [](const std::string&) { RemoteStandIns::Realtime().Skip(standin::RealtimeSettings().fillSeconds + 1); });
    standIns_.Await(SeatedAgents, ToText(standin::classicTableSize - players_.size()));
    standIns_.HoldClock();
    const auto isOverFor = [](RemoteClient* player) { return player->Ask(PlayASecond) == "over"; };
    for (int seconds = 0; std::ranges::count_if(players_, isOverFor) < std::ssize(players_); ++seconds) {
        if (seconds > 3 * 3600) Fail("The match does not end: {}", players_.front()->Ask(Driver::Dump));
        standIns_.Do(LetAgentsPlayASecond);
    }
    standIns_.ReleaseClock();
    for (RemoteClient* player : players_) player->ReleaseClock();
}

}  // namespace dezaz
