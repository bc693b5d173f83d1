#include <thread>

#include "classic/agents/standin/AgentCrew.h"
#include "classic/ui/testing/TablePlayer.h"
#include "engine/loop/MainThread.h"
#include "engine/scene/Scene.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/matchentry/testing/MatchEntryTest.h"
#include "realtime/link/NakamaManager.h"
#include "standin/realtime/SampleAgents.h"

namespace dezaz::classic {
namespace {

// The agents share this process and its hand-driven clock, so that a match takes seconds.
struct ClassicMatchFromTheMenuTest : meta::MatchEntryTest {
    void SitDownWithAgents() {
        backend.Lock()->AddSamples();
        service.With([this](auto& it) {
            dynamic_cast<standin::SampleAgents&>(*it.Settings().agents).takeOrder = [this](const JsonNode& order) {
                MainThread::Post([this, order] { crew.Take(order); });
            };
        });
        StartAtHome();
        // They would take the person's voice service for their own.
        data::Field<data::VivoxActive>().SetValue(false);
        data::Field<data::PhotonVoiceActive>().SetValue(false);
        SearchClassicMatch();
        const OutsideWork realTime;
        ASSERT_TRUE(RunUntil([this] { return crew.Step(), IsShown("board11"); }, 60)) << Driver::Dump();
    }

    // Lets the agents act and what they sent arrive, while the clock stands.
    void Exchange() {
        crew.Step();
        auto* connection = foundation::ServiceLocator::TryFind<realtime::NakamaManager>();
        if (!connection || !connection->IsConnected()) return;
        bool isBack = false;
        connection->GetSocket().Rpc("get_utc_time", {}, [&](const auto&) { isBack = true; });
        while (!isBack) std::this_thread::yield(), engine->Step(0);
    }

    standin::AgentCrew crew;
};

TEST_F(ClassicMatchFromTheMenuTest, APersonPlaysAgainstAgentsOverTheRealtimeServiceAndComesHome) {
    SitDownWithAgents();
    TablePlayer person(*engine);
    ASSERT_TRUE(person.PlayUntil([this] { return Exchange(), Scene::FindObject("Popup_MatchResult"); }))
        << Driver::Dump();

    for (const char* expected : {"skipButton", "like", "votePresenter", "Popup_NightEventsLog"})
        EXPECT_TRUE(person.seen.contains(expected)) << expected;
    Player().Tap("continueButton");
    AwaitMainMenu();
    EXPECT_EQ(data::Field<data::LastMatchID>().value, "");
}

}  // namespace
}  // namespace dezaz::classic
