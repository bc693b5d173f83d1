/*
 * Measures three costs of the interface: creating rows of widgets, laying out a column of them,
 * and starting the client until its first picture is saved. The first two run an Engine inside the
 * benchmark and share AddBenchRows; the third launches the client as a separate process.
 */
#include <benchmark/benchmark.h>

#include <cstdlib>

#include "engine/base/Files.h"
#include "engine/device/TemporaryFolder.h"
#include "engine/graphics/Image.h"
#include "engine/loop/Engine.h"
#include "engine/ui/layout/Layout.h"
#include "engine/ui/layout/LinearGroup.h"

namespace dezaz {
namespace {

constexpr int benchRowCount = 1000;

void AddBenchRows(SceneObject& parent) {
    for (int index = 0; index < benchRowCount; ++index) {
        SceneObject::Create("row", &parent).AddComponent<Image>().GetTransform().SetSize({0, 80});
    }
}

void CreateAndAttachWidget(benchmark::State& state) {
    Engine engine;
    SceneObject& parent = SceneObject::Create("list");
    // Each pass counts as 1000 iterations, so the reported time is that of one row.
    while (state.KeepRunningBatch(benchRowCount)) {
        AddBenchRows(parent);
        // Removing the rows, and the step that follows, stay outside the measured time.
        state.PauseTiming();
        parent.DestroyChildren();
        engine.Step();
        state.ResumeTiming();
    }
}
BENCHMARK(CreateAndAttachWidget);

// Every child moves; with `resized` every child also gets a new width and is measured again.
void LayOutColumnOf1000(benchmark::State& state) {
    Engine engine;
    Column& column = SceneObject::Create("list").AddComponent<Column>();
    AddBenchRows(column.GetObject());
    float change = 0;
    for (auto _ : state) {
        // Flips between 0 and 1, so the spacing differs from the pass before and the layout has
        // work to do each time.
        change = 1 - change;
        column.SetSpacing(change);
        // With an argument of 0 the width stays 900; with 1 it alternates between 901 and 900.
        column.GetTransform().SetOwnLength(0, 900 + change * state.range(0));
        Layout::Now();
    }
}
BENCHMARK(LayOutColumnOf1000)->ArgName("resized")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

// The whole life of a process that draws its first scene once in software, saving the PNG included.
void StartClientToFirstPicture(benchmark::State& state) {
    const TemporaryFolder folder;
    const std::string command =
        Format("'{0}/dezaz_client' --after 0 --data '{1}' --screenshot '{1}/first.png' >/dev/null 2>&1",
               ProgramFolder(), folder.Path());
    for (auto _ : state) {
        if (std::system(command.c_str()) != 0) return state.SkipWithError("Build dezaz_client first.");
    }
}
// The work happens in a child process, whose CPU time does not count as this one's, so the wall
// clock is used.
BENCHMARK(StartClientToFirstPicture)->UseRealTime()->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz
