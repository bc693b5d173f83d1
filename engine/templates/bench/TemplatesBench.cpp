/*
 * Measures how long Instantiate takes to copy a popup of 60 widgets: the frame and its title, 54
 * in the rows and 4 in the buttons. The template is defined once, before the loop, and only the
 * copying is timed. Each copy is removed with the timer paused, so the scene does not grow from
 * one round to the next.
 */
#include <benchmark/benchmark.h>

#include "engine/loop/Engine.h"
#include "engine/templates/Instantiate.h"
#include "engine/templates/Resources.h"

namespace dezaz {
namespace {

// A frame with its title, two buttons with theirs, and 18 rows of three widgets.
std::string PopupOfSixtyWidgets() {
    std::string xml = R"(<Image skin="blue" size="900 1500"><Label text="فروشگاه" style="h1" anchor="fill-top"/>)";
    for (int row = 0; row < 18; ++row) {
        // Rows are 60 high and 64 apart, which leaves gaps of 4; y runs from -540 to 17 * 64 - 540
        // = 548.
        xml += Format(R"(<Image skin="gold" anchor="fill-x" height="60" y="{}">
            <Image skin="green" anchor="right" size="50"/><Label text="بسته‌ی سکه" anchor="fill" margin="0 60"/>
        </Image>)",
                      row * 64 - 540);
    }
    for (const char* side : {"bottom-left", "bottom-right"}) {
        xml += Format(R"(<Image skin="green" anchor="{}"><Label text="باشه" style="button"/></Image>)", side);
    }
    return xml + "</Image>";
}

void CopyAPopupOfSixtyWidgets(benchmark::State& state) {
    Engine engine;
    Resources::Define("SixtyWidgets", PopupOfSixtyWidgets());
    const Template popup = Template::Find("SixtyWidgets");
    for (auto _ : state) {
        SceneObject* copy = Instantiate(popup);
        state.PauseTiming();
        copy->SetActive(false);
        copy->Destroy();
        // The step runs inside the pause, so whatever the engine does after a Destroy is not
        // counted.
        engine.Step();
        state.ResumeTiming();
    }
}
BENCHMARK(CopyAPopupOfSixtyWidgets)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace dezaz
