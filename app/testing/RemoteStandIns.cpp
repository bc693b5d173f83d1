#include "app/testing/RemoteStandIns.h"

#include "classic/agents/standin/AgentCrew.h"
#include "engine/base/Global.h"
#include "engine/device/RecordingDevice.h"
#include "engine/host/MainLoop.h"
#include "engine/loop/Engine.h"
#include "engine/loop/MainThread.h"
#include "server/support/Utility.h"
#include "standin/backend/StandIns.h"
#include "standin/realtime/RealtimeServer.h"
#include "standin/realtime/SampleAgents.h"

namespace dezaz {
namespace {

using RunningStandIns = std::optional<standin::StandIns>;

void SetClocks(double lead) {
    RemoteStandIns::Realtime().StopClock();
    RemoteStandIns::Realtime().With([lead](auto& service) { service.SetClockLead(lead); });
    const auto world = RemoteStandIns::Services().GetBackend().Lock();
    world->AdvanceClock(lead);
    // The game server goes by this one.
    server::Utility::SetServerTime(world->Now().ToUnixSeconds());
}

// In this process rather than one of their own, they go by its clock.
void HostAgents() {
    DevicePlatform::Install(std::make_unique<RecordingDevice>());
    classic::InstallOnlineAgentServices();
    RemoteStandIns::Realtime().With([](auto& service) {
        dynamic_cast<standin::SampleAgents&>(*service.Settings().agents).takeOrder = [](const JsonNode& order) {
            MainThread::Post([order] { RemoteStandIns::Agents().Take(order); });
        };
    });
    BetweenFrames().Connect([](Engine&) { RemoteStandIns::Agents().Step(); });
}

}  // namespace

RemoteStandIns::RemoteStandIns() : clockLead_(3660 - standin::World::RealTime().ToUnixSeconds() % 3600) {
    Restart();
}

std::string RemoteStandIns::Address() {
    return Ask([] { return Services().GetBackend().Address(); });
}

void RemoteStandIns::Restart() {
    process_.emplace([this](int socket) {
        Engine engine(ClockKind::System);
        Global<RunningStandIns>().emplace(standin::BackendOptions{.folder = folder_.Path(), .hasSamples = true});
        SetClocks(clockLead_);
        HostAgents();
        Obey(socket);
        RunMainLoop(engine, nullptr);
        return 0;
    });
}

standin::StandIns& RemoteStandIns::Services() {
    return *Global<RunningStandIns>();
}

standin::RealtimeServer& RemoteStandIns::Realtime() {
    return Services().Companion<standin::RealtimeServer>("realtime");
}

standin::AgentCrew& RemoteStandIns::Agents() {
    return Global<standin::AgentCrew>();
}

}  // namespace dezaz
