/*
 * Measures one engine step at a time while a list of 200 made-up matches scrolls by 120 units per
 * step. The popup, the rows and the optional painting device are set up before the state loop, so
 * none of that is timed.
 */
#include <benchmark/benchmark.h>

#include "engine/gfx/RenderDevice.h"
#include "engine/graphics/Screen.h"
#include "engine/ui/widgets/ScrollView.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/spectating/Popup_RevuzUv.h"
#include "social/hub/bench/SocialPageClient.h"

namespace dezaz::meta {
namespace {

// One frame of a fast scroll; with 1 it is also painted, in software at half the design's size. The aim: 16 ms.
void ScrollTheWatchListOfTwoHundredMatches(benchmark::State& state) {
    social::SocialPageClient client;
    if (state.range(0)) Screen::Attach(MakeSoftwareDevice(540, 960));
    auto& popup = *foundation::Popups().OpenPopup<Popup_RevuzUv>();
    client.player.WaitFor("Popup_RevuzUv/emptyLabel");
    std::vector<RevuzUvItemDto> matches(200);
    // The braces evaluate from left to right, so the ++ in the name counts for all that follows.
    // The first match gets player id 7, picture "2" and 77 cups, and the 24th gets picture "1"
    // again.
    for (int number = 0; RevuzUvItemDto & match : matches) {
        const PlayerInfo player{Format("نیلوفر {}", ++number), number * 7, ToText(number % 24 + 1)};
        match = {.Time = number, .Players = {player, player, player}, .TotalCup = number * 77, .SpecialPlayer = player};
    }
    popup.ShowMatches(std::move(matches));
    for ([[maybe_unused]] auto iteration : state) {
        popup.GetObject().GetComponentInChildren<ScrollView>()->Shift({0, 120});
        client.engine.Step();
    }
}
BENCHMARK(ScrollTheWatchListOfTwoHundredMatches)->Arg(0)->Arg(1)->Iterations(600)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::meta
