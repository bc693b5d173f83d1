/*
 * Measures the shop's costly moments: reading a large reply, filling a panel with cards,
 * scrolling, ticking timers and opening a preview. The data is generated as JSON text and goes
 * through the same parsing and model building as a reply would. Each benchmark builds its own
 * BareClient before the timed loop. Cleaning up is kept out of the figures where the timer is
 * paused.
 */
#include <benchmark/benchmark.h>

#include "engine/graphics/Canvas.h"
#include "engine/graphics/Screen.h"
#include "engine/loop/Engine.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/layout/Layout.h"
#include "engine/ui/widgets/ScrollView.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/support/Utility.h"
#include "shop/feature/catalogue/PackageAdapter.h"
#include "shop/feature/modes/MenuShop.h"
#include "shop/feature/preview/PurchasePreviewPopup.h"
#include "shop/packages/navigation/OpenShopAnimationUnityController.h"
#include "shop/packages/navigation/TabNavigationUnityController.h"
#include "shop/packages/sections/ShopSectionDto.h"

namespace dezaz::shop::packages {
namespace {

// The engine is declared first, so it exists before the shop and outlives it. The constructor's
// body runs after both are built.
struct BareClient {
    BareClient() {
        foundation::ServiceLocator::Init();
        // Installs this one service by its name instead of the whole client's set.
        foundation::InstallerRegistration::Create("DataManager_ServiceInstaller")->Install();
    }

    Engine engine;
    const std::shared_ptr<MenuShop> shop = std::make_shared<MenuShop>();
};

// Derives the values from the id, so that the records differ: number 7 has price 7, display price
// 14 and an amount of 700.
std::string TwoHundredRecords(PackageSource source) {
    const JsonNode coin{{"monetary_type", "in_app"}, {"type", 0}, {"name", "coin"}};
    const bool isOffer = source == PackageSource::LimitedOffer;
    JsonNode records;
    for (int id = 0; id < 200; ++id) {
        const JsonNode package{{"id", id},
                               {"type", isOffer ? 6 : 0},
                               {"price", id},
                               {"display_price", 2 * id},
                               {"price_unit", coin},
                               {"items", JsonNode::Array({{{"amount", 100 * id}, {"currency", coin}}})},
                               {"image", {{"fa", {{"texts", {{"package_title", "بسته"}}}}}}}};
        // An offer wraps the same package and adds its time window, use limit and turn. The window
        // is wide, so that the offers count as running.
        const JsonNode offer{{"start_offer_at", "1"},
                             {"end_offer_at", "9000000000"},
                             {"total_use_limit", 5},
                             {"offer_turn", {{"turn", 1}, {"total_offers", 2}}},
                             {"advanced_offer_shop_package", package}};
        records.Add(isOffer ? offer : package);
    }
    return records.Dump();
}

// Goes through text and back, so the models come from parsed JSON just as in production.
ShopPackages TwoHundredPackages(PackageSource source) {
    return CreateShopPackageModels(JsonNode::Parse(TwoHundredRecords(source))->Items(), source);
}

// The real page with one section, whose cards pop up as they come into view.
ScrollView& ShowPage(BareClient& client, const char* sectionTemplate, const ShopPackages& packages) {
    SceneObject& page = *Instantiate(Template::Find("RedesignedShopPage"), nullptr);
    page.GetTransform().SetSize(Screen::designSize);
    auto& tabs = *page.GetComponent<TabNavigationUnityController>();
    auto& animation = *page.GetComponentInChildren<OpenShopAnimationUnityController>();
    // A single section, whose panel is then number 0.
    tabs.SetupTabNavigation({ShopSectionDto()});
    SceneObject& section = *Instantiate(Template::Find(sectionTemplate), tabs.GetPanelContentViewPlacement(0));
    for (const ShopPackageModel& package : packages)
        animation.Add(*client.shop->Present(package, *section.Find("packagesViewTransform")));
    // Allowed only once all cards are added. The three seconds after it let the opening animation
    // play, so that it doesn't weigh on the measured frames.
    animation.SetCanRunOpenShopAnimation(true);
    client.engine.RunFor(3);
    return *tabs.scrollRect;
}

// Aim: 20 ms.
void ReadTwoHundredOffers(benchmark::State& state) {
    const BareClient client;
    const std::string reply = TwoHundredRecords(PackageSource::LimitedOffer);
    for ([[maybe_unused]] auto iteration : state) {
        // Parsing is timed together with building the models. DoNotOptimize keeps the compiler
        // from dropping a result that nobody uses.
        benchmark::DoNotOptimize(CreateShopPackageModels(JsonNode::Parse(reply)->Items(), PackageSource::LimitedOffer));
    }
}
BENCHMARK(ReadTwoHundredOffers)->Unit(benchmark::kMillisecond);

// Aim: 50 ms. With 1 the cards come from the pool, as at a second visit.
void PresentTwoHundredCards(benchmark::State& state) {
    BareClient client;
    const std::string reply = TwoHundredRecords(PackageSource::Catalogue);
    SceneObject& panel = SceneObject::Create("panel");
    for ([[maybe_unused]] auto iteration : state) {
        for (const auto& package : CreateShopPackageModels(JsonNode::Parse(reply)->Items(), PackageSource::Catalogue)) {
            client.shop->Present(package, panel);
        }
        // Layout is forced here, inside the timed part; otherwise its cost would fall into the
        // untimed step below.
        Layout::Now(panel);
        state.PauseTiming();
        // With 1 the cards go back to the shop's pool and the next round reuses them; with 0 they
        // are destroyed and the next round builds them anew.
        state.range(0) ? client.shop->Clear(panel) : panel.DestroyChildren();
        // Lets the engine finish the removal while the timer still stands.
        client.engine.Step();
        state.ResumeTiming();
    }
}
BENCHMARK(PresentTwoHundredCards)->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

// Aim: 1 ms.
void ScrollingFrameWithTwoHundredCards(benchmark::State& state) {
    BareClient client;
    ScrollView& scroll =
        ShowPage(client, "CurrencyShopSubSectionUnityView", TwoHundredPackages(PackageSource::Catalogue));
    int frame = 0;
    for ([[maybe_unused]] auto iteration : state) {
        // Moves by a thousandth of the way per frame: 0.999 after the first, 0.001 after the
        // 999th, and back to 1 at the 1000th.
        scroll.SetVerticalPosition(1 - static_cast<float>(++frame % 1000) / 1000);
        client.engine.Step();
    }
}
// The fixed count makes a run exactly one pass over the whole list, so near and far cards weigh
// the same in each run.
BENCHMARK(ScrollingFrameWithTwoHundredCards)->Unit(benchmark::kMillisecond)->Iterations(1000);

// Aim: 1 ms for the frame in which every timer ticks. With 0 it is a frame between two ticks.
void SecondOfFiftyRunningOffers(benchmark::State& state) {
    BareClient client;
    ShopPackages offers = TwoHundredPackages(PackageSource::LimitedOffer);
    // Cuts the 200 generated offers down to the first 50.
    offers.resize(50);
    ShowPage(client, "LimitedShopSectionUnityView", offers);
    // The argument is the length of the frame in seconds: 1 makes the timers tick, 0 lets no time
    // pass.
    for ([[maybe_unused]] auto iteration : state) client.engine.Step(static_cast<float>(state.range(0)));
}
BENCHMARK(SecondOfFiftyRunningOffers)->Arg(1)->Arg(0)->Unit(benchmark::kMillisecond);

// Aim: 16 ms.
void OpenPreviewOfSixItems(benchmark::State& state) {
    BareClient client;
    // The last record, with id 199. It is copied, because the list it comes from is gone after
    // this line.
    const ShopPackageModel offer = TwoHundredPackages(PackageSource::LimitedOffer).back();
    // The item is copied before the call, since assign replaces the list in which the original may
    // lie.
    offer.GetAttribute<ShopPackageItemsAttribute>()->items.assign(6, ShopPackageItem(*offer.MainItem()));
    for ([[maybe_unused]] auto iteration : state) {
        auto& preview =
            *Instantiate<PurchasePreviewPopup>(Template::Find("LimitedShopPackagePurchasePreviewPopup"), nullptr);
        // Creating the popup, filling it and laying it out are timed together; destroying it is
        // not.
        preview.Present(*client.shop, offer);
        Layout::Now(preview.GetObject());
        state.PauseTiming();
        preview.GetObject().Destroy();
        client.engine.Step();
        state.ResumeTiming();
    }
}
BENCHMARK(OpenPreviewOfSixItems)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace dezaz::shop::packages
