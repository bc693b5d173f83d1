/*
 * Advances the agents and the clients by one game second per turn, with all their clocks held.
 * Players are added first, FillTable then has agents take the free seats, and PlayUntil repeats
 * turns until its condition holds. The functions at the top are questions that the other processes
 * run and answer with text. A turn's answer comes after that process has settled its network
 * traffic, so the next turn starts from a state that all have received.
 */
#include "app/testing/ClassicLockstep.h"

#include <unistd.h>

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
        // A step of zero seconds lets arrived messages be handled without moving the game's time.
        RemoteProcess::OwnEngine().Step(0);
    }
}

std::string LetAgentsPlayASecond() {
    standin::AgentCrew& crew = RemoteStandIns::Agents();
    // Five frames of 0.2 make up the one second that a client plays in the same turn.
    for (int frame = 0; frame < 5; ++frame) {
        RemoteProcess::OwnEngine().Step(0.2f);
        crew.Step();
    }
    AwaitTheNetwork(crew.IsEmpty() ? nullptr : &crew.Agents().back()->Connection());
    return {};
}

std::string PlayASecond() {
    // Kept in a global, so the same player goes on from turn to turn.
    auto& player = Global<std::optional<classic::TablePlayer>>();
    if (!player) player.emplace(RemoteProcess::OwnEngine());
    const bool isOver = player->PlayUntil([] { return Scene::FindObject("Popup_MatchResult") != nullptr; }, 1);
    AwaitTheNetwork(foundation::ServiceLocator::TryFind<realtime::NakamaManager>());
    return isOver ? "over" : "playing";
}

}  // namespace

void ClassicLockstep::Add(RemoteClient& player) {
    // The server must hold a ticket for him besides those added before: the second player waits
    // for "2".
    standIns_.Await(SearchingPlayers, ToText(players_.size() + 1));
    AddSeated(player);
}

void ClassicLockstep::AddSeated(RemoteClient& player) {
    players_.push_back(&player);
    player.HoldClock();
}

void ClassicLockstep::FillTable() {
    // One second past the waiting time after which the server fills a table.
    standIns_.Do(
        [](const std::string&) { RemoteStandIns::Realtime().Skip(standin::RealtimeSettings().fillSeconds + 1); });
    standIns_.Await(SeatedAgents, ToText(standin::classicTableSize - players_.size()));
}

void ClassicLockstep::PlayToTheResult() {
    PlayUntil([this] { return haveAllTheResult_; });
}

void ClassicLockstep::PlayUntil(const std::function<bool()>& condition) {
    standIns_.HoldClock();
    for (RemoteClient* player : players_) player->HoldClock();
    for (int seconds = 0; !condition(); ++seconds) {
        if (seconds > 3 * 3600) Fail("The match does not get there: {}", players_.front()->Ask(Driver::Dump));
        // A long match on a busy machine may outlast the runner's limit, which is meant for what hangs.
        alarm(600);
        PlayATurn();
    }
    standIns_.ReleaseClock();
    for (RemoteClient* player : players_) player->ReleaseClock();
}

void ClassicLockstep::PlayATurn() {
    standIns_.Pose(LetAgentsPlayASecond);
    // The agents and all players are given their second before any answer is awaited, so they play
    // it side by side.
    for (RemoteClient* player : players_) player->Pose(PlayASecond);
    standIns_.TakeAnswer();
    const auto hasResult = [](RemoteClient* player) { return player->TakeAnswer() == "over"; };
    // Counting takes an answer from each player. A check that stopped at the first "playing" would
    // leave the others' answers to be mistaken for those of the next turn.
    haveAllTheResult_ = std::ranges::count_if(players_, hasResult) == std::ssize(players_);
}

}  // namespace dezaz
