#pragma once

#include <thread>

#include "classic/agents/standin/AgentCrew.h"
#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "engine/loop/Application.h"
#include "engine/loop/MainThread.h"
#include "engine/loop/Time.h"
#include "engine/net/http/HttpClient.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Resources.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/matchentry/testing/MatchEntryTest.h"
#include "realtime/link/NakamaManager.h"
#include "server/support/EncryptionManager.h"
#include "server/support/KeyContaioner.h"
#include "standin/realtime/SampleAgents.h"

namespace dezaz::meta {

// With samples and agents. They share this process and its hand-driven clock, so that a match takes seconds.
class AgentsTest : public MatchEntryTest {
protected:
    void StartWithAgents() {
        backend.Lock()->AddSamples();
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
    }

    // Without a tap.
    void WatchUntil(const std::function<bool()>& condition, double seconds = 3600) {
        for (const double end = Time::RealNow() + seconds; !condition(); engine->Step(0.2f), Exchange())
            Expect(Time::RealNow() < end, "It did not happen:\n{}", Driver::Dump());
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

    // The client's time-outs must not run meanwhile.
    static bool IsAwaitingTheNetwork() {
        const auto* connection = foundation::ServiceLocator::TryFind<realtime::NakamaManager>();
        return HttpClient::PendingCount() > 0 ||
               (connection && connection->GetConnectionStatus() == realtime::NakamaConnectionStatus::IsConnecting);
    }

    // Lets the agents act and what they sent arrive, while the clock stands.
    void Exchange() {
        crew.Step();
        for (; IsAwaitingTheNetwork(); engine->Step(0)) std::this_thread::yield();
        auto* connection = foundation::ServiceLocator::TryFind<realtime::NakamaManager>();
        if (!connection || !connection->IsConnected())
            return std::this_thread::sleep_for(std::chrono::milliseconds(10));
        const auto isBack = std::make_shared<bool>(false);
        connection->GetSocket().Rpc("get_utc_time", {}, [isBack](const auto&) { *isBack = true; });
        // The session may end meanwhile, and then no answer comes.
        for (const Ref session(connection); !*isBack && session && session->IsConnected(); engine->Step(0))
            std::this_thread::yield();
    }

    static classic::MainGamePresenterManager* Screen() { return Scene::Find<classic::MainGamePresenterManager>(); }
    static bool IsAtTheTable() { return Screen() && !Screen()->Model().Strategy().rejoinHandler.IsCatchingUp(); }

    standin::AgentCrew crew;
};

}  // namespace dezaz::meta
