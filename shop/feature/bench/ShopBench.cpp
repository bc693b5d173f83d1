#include <benchmark/benchmark.h>

#include "engine/loop/Engine.h"
#include "engine/ui/layout/Layout.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "shop/feature/catalogue/PackageAdapter.h"
#include "shop/feature/modes/MenuShop.h"

namespace dezaz::shop::packages {
namespace {

struct BareClient {
    BareClient() {
        foundation::ServiceLocator::Init();
        foundation::InstallerRegistration::Create("DataManager_ServiceInstaller")->Install();
    }

    Engine engine;
};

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
        const JsonNode offer{{"start_offer_at", "1"}, {"end_offer_at", "2"}, {"advanced_offer_shop_package", package}};
        records.Add(isOffer ? offer : package);
    }
    return records.Dump();
}

void ReadTwoHundredOffers(benchmark::State& state) {
    const BareClient client;
    const std::string reply = TwoHundredRecords(PackageSource::LimitedOffer);
    for ([[maybe_unused]] auto iteration : state) {
        benchmark::DoNotOptimize(CreateShopPackageModels(JsonNode::Parse(reply)->Items(), PackageSource::LimitedOffer));
    }
}
BENCHMARK(ReadTwoHundredOffers)->Unit(benchmark::kMillisecond);

// With 1 the cards come from the pool, as at a second visit.
void PresentTwoHundredCards(benchmark::State& state) {
    BareClient client;
    const std::string reply = TwoHundredRecords(PackageSource::Catalogue);
    const auto shop = std::make_shared<MenuShop>();
    SceneObject& panel = SceneObject::Create("panel");
    for ([[maybe_unused]] auto iteration : state) {
        for (const auto& package : CreateShopPackageModels(JsonNode::Parse(reply)->Items(), PackageSource::Catalogue)) {
            shop->Present(package, panel);
        }
        Layout::Now(panel);
        state.PauseTiming();
        state.range(0) ? shop->Clear(panel) : panel.DestroyChildren();
        client.engine.Step();
        state.ResumeTiming();
    }
}
BENCHMARK(PresentTwoHundredCards)->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace dezaz::shop::packages
