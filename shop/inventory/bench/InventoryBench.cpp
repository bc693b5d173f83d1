/*
 * Measures the sticker page with five hundred items, once from reply text to first frame and once
 * for a frame of scrolling. Both go through ShowStickers, which parses the reply, instantiates the
 * real panel template and steps the engine once.
 */
#include <benchmark/benchmark.h>

#include "engine/graphics/Screen.h"
#include "engine/loop/Engine.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/ScrollView.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "shop/inventory/InventoryChoices.h"
#include "shop/inventory/InventoryRequests.h"
#include "shop/inventory/pages/InventoryPages.h"

namespace dezaz::shop {
namespace {

// Every fifth is animated.
std::string FiveHundredStickers() {
    JsonNode items;
    for (int id = 0; id < 500; ++id) {
        // The ids are unique but the slugs repeat: 0 gives "spine_1", 1 gives "2", 5 gives
        // "spine_6" and 7 gives "2" again.
        const std::string slug = Format("{}{}", id % 5 ? "" : "spine_", 1 + id % 6);
        items.Add({{"id", id}, {"currency", {{"type", 2}, {"image", {{"id", slug}}}}}});
    }
    return JsonNode::Array({{{"section_slug", "sticker"}, {"items", items}}}).Dump();
}

struct ClientWithInventory {
    ClientWithInventory() {
        foundation::ServiceLocator::Init();
        for (const char* name : {"DataManager_ServiceInstaller", "AssetManagerServiceImplementation_Installer",
                                 "MatchItemFeatureInitializer", "InventoryDataSorterServiceInstaller"}) {
            foundation::InstallerRegistration::Create(name)->Install();
        }
    }

    PinPage& ShowStickers(const std::string& reply) {
        choices.emplace(InventoryContents{.items = PlayerInventoryGetterResponse(*JsonNode::Parse(reply)).ToItems()});
        SceneObject& panel = *Instantiate(Template::Find("InventoryMain"), screen);
        screen.GetTransform().SetSize(Screen::designSize);
        for (const char* hidden : {"view", "pages"}) panel.Find(hidden)->SetActive(true);
        auto& page = *panel.GetComponentInChildren<PinPage>(Inactive::Include);
        // Activate renders at once and reads the order, so it has to be set first.
        page.order = &choices->stickers;
        page.Activate();
        engine.Step();
        return page;
    }

    // Declared before the engine and so destroyed after it, since the page's order points in here.
    std::optional<InventoryChoices> choices;
    Engine engine;
    SceneObject& screen = SceneObject::Create("screen");
};

// Aim: 100 ms.
void InventoryOfFiveHundredStickersFromItsReply(benchmark::State& state) {
    ClientWithInventory client;
    const std::string reply = FiveHundredStickers();
    for ([[maybe_unused]] auto iteration : state) {
        client.ShowStickers(reply);
        // The page points into the choices that the next round replaces, so it is removed before
        // that.
        client.screen.DestroyChildren();
        client.engine.Step();
    }
}
BENCHMARK(InventoryOfFiveHundredStickersFromItsReply)->Unit(benchmark::kMillisecond);

// Aim: 2 ms. Only the rows in sight have cards.
void ScrollingFrameWithFiveHundredStickers(benchmark::State& state) {
    ClientWithInventory client;
    SceneObject& page = client.ShowStickers(FiveHundredStickers()).GetObject();
    ScrollView& scroll = *page.GetComponentInChildren<ScrollView>();
    int frame = 0;
    for ([[maybe_unused]] auto iteration : state) {
        // Runs from 0.999 down to 0.001 in steps of a thousandth; every thousandth frame jumps
        // back to 1, so long runs keep scrolling.
        scroll.SetVerticalPosition(1 - static_cast<float>(++frame % 1000) / 1000);
        client.engine.Step();
    }
    // Shows in the results how many tiles the list needs for its five hundred entries.
    state.counters["cards"] = scroll.GetObject().GetComponentsInChildren<InventoryTile>().size();
}
BENCHMARK(ScrollingFrameWithFiveHundredStickers)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::shop
