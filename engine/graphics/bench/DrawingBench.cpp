/*
 * Measures the cost of whole engine steps: drawing a crowded screen in software, idling on one,
 * and laying out labels whose text changes. Each benchmark builds its scene before the timed loop,
 * so that only the steps and the changes that cause their work are counted.
 */
#include <benchmark/benchmark.h>

#include "engine/base/Strings.h"
#include "engine/graphics/Canvas.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/testing/GraphicsTesting.h"
#include "engine/loop/Engine.h"
#include "engine/ui/layout/LinearGroup.h"

namespace dezaz {
namespace {

// A backdrop under buttons, each with an icon and a caption: three widgets a button.
CanvasGroup& BuildCrowdedScreen(int buttons) {
    const Canvas& canvas = AddVisual<Canvas>(nullptr);
    AddVisual<Image>(&canvas, {}, Screen::designSize).SetSprite(Sprite::Find("backdrops/night"));
    CanvasGroup& group = AddVisual<CanvasGroup>(&canvas);
    for (int index = 0; index < buttons; ++index) {
        // Ten columns 106 apart, centred from -477 to 477. Rows are 37 apart but boxes 56 high, so
        // neighbouring rows overlap; button 499 lands at {477, 907}.
        Image& box = AddVisual<Image>(&group, {index % 10 * 106.0f - 477, index / 10 * 37.0f - 906}, {100, 56});
        box.SetSkin(index % 2 ? "blueSmall" : "goldSmall");
        AddVisual<Image>(&box, {28, 0}, {40, 40}).SetSprite(Sprite::Find("icons/coin"));
        Label& label = AddVisual<Label>(&box, {-14, 0});
        label.SetStyle("caption");
        label.SetText("سکه " + PersianNumber(index));
    }
    return group;
}

void Draw1500WidgetsInSoftware(benchmark::State& state) {
    Engine engine;
    Screen::Attach(MakeSoftwareDevice(1080, 1920));
    CanvasGroup& group = BuildCrowdedScreen(500);
    group.SetAlpha(state.range(0) / 100.0f);
    // A first step outside the timing takes the cost of first use.
    engine.Step();
    for (auto _ : state) {
        // Marked anew each round, so that the screen does not count as unchanged.
        group.GetObject().MarkLookChanged();
        engine.Step();
    }
}
BENCHMARK(Draw1500WidgetsInSoftware)->ArgName("opacity")->Arg(100)->Arg(50)->Unit(benchmark::kMillisecond);

void IdleFrameOf421ObjectsOnScreen(benchmark::State& state) {
    Engine engine;
    Screen::Attach(MakeSoftwareDevice(1080, 1920));
    BuildCrowdedScreen(140);
    // Lets the new scene settle, so that the loop times frames in which nothing changes.
    engine.RunFor(0.1);
    for (auto _ : state) engine.Step();
}
BENCHMARK(IdleFrameOf421ObjectsOnScreen)->Unit(benchmark::kMicrosecond);

void MeasureAndLayOut100NumberLabels(benchmark::State& state) {
    Engine engine;
    Column& column = AddVisual<Column>(&AddVisual<Canvas>(nullptr), {}, Screen::designSize);
    std::vector<Label*> labels;
    // Without a size of their own, or layout would not measure them.
    while (labels.size() < 100)
        labels.push_back(&SceneObject::Create("number", &column.GetObject()).AddComponent<Label>());
    int number = 10000;
    for (auto _ : state) {
        // The number keeps rising across rounds, so each label gets a text it did not have before
        // and must be measured again.
        for (Label* label : labels) label->SetText(PersianNumber(++number));
        engine.Step();
    }
}
BENCHMARK(MeasureAndLayOut100NumberLabels)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace dezaz
