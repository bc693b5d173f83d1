#pragma once

#include <benchmark/benchmark.h>
#include <malloc.h>

#include "engine/gfx/RenderDevice.h"
#include "engine/graphics/Screen.h"
#include "engine/host/Driver.h"
#include "engine/loop/Engine.h"
#include "engine/net/http/HttpClient.h"
#include "engine/scene/Scene.h"
#include "foundation/startup/NamedGuest.h"
#include "server/request/ServerConnectionConfigurer.h"
#include "standin/backend/StandIns.h"

namespace dezaz::meta {

// The whole client, on its main menu. Its frames do everything but paint.
struct MenuClient {
    enum class Samples { None, All };

    explicit MenuClient(Samples samples = Samples::None) {
        if (samples == Samples::All) backend.Lock()->AddSamples();
        server::ServerConnectionConfigurer::OverrideUrl(backend.Address());
        Scene::Load("Intro");
        engine.Step();
        foundation::SignUpNamedGuest("نیلوفر");
        player.WaitFor("socialTab");
        Settle();
    }

    // Lets replies come, and what they set off come to rest.
    void Settle() {
        for (int round = 0; round < 3; ++round) {
            engine.RunUntil([] { return HttpClient::PendingCount() == 0; }, 60);
            engine.RunFor(0.5);
        }
    }

    // Runs the rounds of a benchmark, and counts what they have left behind in all.
    template <class Round>
    void CountLeftovers(benchmark::State& state, Round round) {
        const auto components = [] { return double(Scene::FindAll<Component>(Inactive::Include).size()); };
        const auto bytes = [] { return double(mallinfo2().uordblks); };
        const double componentsBefore = components(), bytesBefore = bytes();
        for ([[maybe_unused]] auto iteration : state) round();
        state.counters["componentsLeft"] = components() - componentsBefore;
        state.counters["bytesLeft"] = bytes() - bytesBefore;
    }

    // How many frames of the next second are drawn. The device is small, as its pixels do not matter.
    int CountRedraws() {
        Screen::Attach(MakeSoftwareDevice(108, 192));
        engine.RunFor(0.2);
        const int before = Screen::PresentedFrames();
        engine.RunFor(1);
        return Screen::PresentedFrames() - before;
    }

    Engine engine;
    standin::StandIns standIns;
    standin::Backend& backend = standIns.GetBackend();
    Driver player{engine};
};

}  // namespace dezaz::meta
