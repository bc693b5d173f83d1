/*
 * Measures two heavy screens of the rewards and the inbox: a frame with twelve reward items on the
 * overlay, and the opening of a mailbox with two hundred mails. Both build an engine of their own,
 * do their preparation outside the measured loop, and count engine steps within it.
 */
#include <benchmark/benchmark.h>

#include "data/items/ItemPresentationData.h"
#include "engine/gfx/RenderDevice.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/Screen.h"
#include "engine/loop/Engine.h"
#include "engine/templates/Instantiate.h"
#include "engine/templates/Resources.h"
#include "meta/inbox/Popup_MailBox.h"
#include "meta/rewards/receiver/RewardItemAnimator.h"
#include "meta/rewards/receiver/RewardReceiverServiceConfig.h"
#include "meta/rewards/receiver/UnityRewardItemView.h"
#include "meta/rewards/receiver/UnityRewardPresentationRootView.h"

namespace dezaz::meta::rewards {

namespace {

// Aim: under 2 ms before drawing, and under 16 ms with it.
void FrameOfTwelveRewards(benchmark::State& state) {
    Engine engine;
    // With the argument 0 no device is attached here, so the same scene is measured once without
    // drawing and once with it.
    if (state.range(0)) Screen::Attach(MakeSoftwareDevice(1080, 1920));
    Instantiate(Template::Find("PopupCanvas"));
    const auto config = Resources::Load<RewardReceiverServiceConfig>("RewardReceiverServiceConfig");
    const auto& overlay = UnityRewardPresentationRootView::Open(config->presentationRootPrefab);
    const RewardItem coins = CurrencyRewardItem{"coin", 500};
    RewardItemAnimator::Views views;
    // All twelve views show the same 500 coins, each as an instance of its own.
    while (views.size() < 12) {
        views.push_back(Instantiate<UnityRewardItemView>(config->PrefabOf(coins), overlay.content));
        views.back()->Show(coins, {Sprite::Find("icons/coin")});
    }
    const RewardItemAnimator animator(config->timings);
    animator.ArrangeAroundCenter(views, Screen::designSize);
    animator.Intro(*overlay.canvasGroup, views);
    // Runs ahead of the loop, so that the start of the intro stays out of the figures.
    engine.RunFor(2);
    for ([[maybe_unused]] auto iteration : state) engine.Step();
}
BENCHMARK(FrameOfTwelveRewards)->ArgName("drawn")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

// Aim: under 50 ms.
void OpenAMailboxOfTwoHundred(benchmark::State& state) {
    Engine engine;
    SceneObject* canvas = Instantiate(Template::Find("PopupCanvas"));
    const std::vector<InboxData> mails(200, {.title = "به شهر خوش آمدی", .description = "خوشحالیم که آمدی."});
    for ([[maybe_unused]] auto iteration : state) {
        Instantiate<Popup_MailBox>(canvas)->Setup(mails);
        engine.Step();
        // Part of the measured time. Without it the popups would pile up under the canvas, and
        // each iteration would step more of them than the last.
        canvas->DestroyChildren();
    }
}
BENCHMARK(OpenAMailboxOfTwoHundred)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace dezaz::meta::rewards
