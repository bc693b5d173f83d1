/*
 * Times the friend choice in two ways. OpenFriendChoice fills the popup with invented friends and
 * runs one engine step; the first benchmark times that together with the closing, the second opens
 * the popup once and times only the selection.
 */
#include <benchmark/benchmark.h>

#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/friendly/invite/Popup_FriendStatus.h"
#include "social/hub/bench/SocialPageClient.h"

namespace dezaz::meta {
namespace {

Popup_FriendStatus& OpenFriendChoice(Engine& engine, int friendCount) {
    std::vector<FriendDataDeserializer> friends;
    // Avatar ids stay within 1 to 24: friend 23 gets 24, and friend 24 starts again at 1.
    for (int id = 1; id <= friendCount; ++id) friends.push_back({id, Format("نیلوفر {}", id), ToText(id % 24 + 1)});
    auto& popup = *foundation::Popups().OpenPopup<Popup_FriendStatus>();
    popup.Setup(std::move(friends));
    engine.Step();
    return popup;
}

// With its first frame, unpainted. The aim: no pause that the eye sees.
void OpenTheFriendChoiceWithFiveHundredFriends(benchmark::State& state) {
    social::SocialPageClient client;
    for ([[maybe_unused]] auto iteration : state) OpenFriendChoice(client.engine, 500).Close();
}
BENCHMARK(OpenTheFriendChoiceWithFiveHundredFriends)->Iterations(50)->Unit(benchmark::kMillisecond);

// The aim: linear in the number of friends.
void SelectAllFriends(benchmark::State& state) {
    social::SocialPageClient client;
    Popup_FriendStatus& popup = OpenFriendChoice(client.engine, state.range(0));
    // The handler clears the selection before it fills it, so each pass does the full work
    // although all friends are already selected.
    for ([[maybe_unused]] auto iteration : state) popup.SelectDeselectPlayersHandler(true);
}
BENCHMARK(SelectAllFriends)->Arg(500)->Arg(5000)->Iterations(200)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::meta
