#pragma once

#include "classic/agents/standin/AgentCrew.h"
#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "engine/loop/Application.h"
#include "engine/loop/MainThread.h"
#include "engine/loop/Time.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Resources.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/matchentry/GameplayRequestsAndResponses.h"
#include "meta/matchentry/testing/MatchEntryTest.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/testing/TestPlayer.h"
#include "server/support/EncryptionManager.h"
#include "server/support/KeyContaioner.h"
#include "standin/realtime/SampleAgents.h"

namespace dezaz::meta {

// With samples and agents. They share this process and its hand-driven clock, so that a match takes seconds.
class AgentsTest : public MatchEntryTest {
protected:
    void StartWithAgents() {
        backend.Lock()->AddSamples();
        service.StopClock();
        service.With([this](auto& it) {
            dynamic_cast<standin::SampleAgents&>(*it.Settings().agents).takeOrder = [this](const JsonNode& order) {
                MainThread::Post([this, order] { crew.Take(order); });
            };
        });
        StartAtHome();
        server::EncryptionManager::SetKey(*Resources::Load<server::KeyContaioner>("Classic/KeyContaioner"));
        // They would take the person's voice service for their own.
        data::Field<data::VivoxActive>().SetValue(false);
        data::Field<data::PhotonVoiceActive>().SetValue(false);
        bystander_ = Connect("bystander");
    }

    std::shared_ptr<realtime::TestPlayer> Connect(const std::string& uuid) {
        const auto player = std::make_shared<realtime::TestPlayer>(
            uuid, realtime::NakamaClientSettings{"http", "127.0.0.1", service.Port(), service.ServerKey()});
        player->connection->Connect({});
        Expect(RunUntil([&] { return player->connection->IsConnected(); }), "{} could not connect", uuid);
        return player;
    }

    // Without a tap.
    void WatchUntil(const std::function<bool()>& condition, double seconds = 3600) {
        for (const double end = Time::RealNow() + seconds; !condition(); engine->Step(0.2f), Exchange()) {
            if (Time::RealNow() > end) Fail("It did not happen:\n{}", Driver::Dump());
        }
    }

    // A pause of the application ends its session as a kill does.
    void LeaveAndComeBack() {
        Global<Application>().pausedChanged.Emit(true);
        Step();
        Global<Application>().pausedChanged.Emit(false);
        WatchUntil([] { return !Screen(); });
        data::Field<data::VivoxActive>().SetValue(false);
        data::Field<data::PhotonVoiceActive>().SetValue(false);
    }

    // The new menu gets no answer about the match, and his connection is back a little later.
    void ComeBackAfterAnOutage(const std::string& matchId) {
        const std::string question = Format("/api/match/{}/re_join/", BackendMatchId(matchId));
        backend.AnswerAlways(question, standin::Reply::HangUp());
        LeaveAndComeBack();
        WatchUntil([&] { return !backend.Requests(question).empty(); }, 60);
        RunFor(1);
        Expect(!Screen(), "He did not wait in the menu");
        backend.ClearScripts();
        backend.CutSockets(PlayerId());
    }

    // Lets the agents act, and waits for what was sent and for every request. The next long frame cannot run away
    // from them then, however slow the machine is.
    void Exchange() {
        crew.Step();
        auto* own = foundation::ServiceLocator::TryFind<realtime::NakamaManager>();
        realtime::NakamaManager& connection = own && own->IsConnected() ? *own : *bystander_->connection;
        connection.GetSocket().Rpc("get_utc_time", {}, {});
        Expect(RunUntil([] { return !OutsideWork::Any(); }, 60), "A service does not answer");
    }

    static classic::MainGamePresenterManager* Screen() { return Scene::Find<classic::MainGamePresenterManager>(); }
    static bool IsAtTheTable() { return Screen() && !Screen()->Model().Strategy().rejoinHandler.IsCatchingUp(); }

    standin::AgentCrew crew;

private:
    std::shared_ptr<realtime::TestPlayer> bystander_;
};

}  // namespace dezaz::meta
