/*
 * Measures two costs of the offer cards: building and laying out starter packs, and one engine
 * step with twenty advanced offers on screen. Each benchmark sets up its own client with an
 * engine, the services that the cards look up and a panel as their parent.
 */
#include <benchmark/benchmark.h>

#include "engine/loop/Engine.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/layout/Layout.h"
#include "foundation/app/BasicEventManager.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/support/Utility.h"
#include "shop/offers/advanced/ALOPresenter.h"
#include "shop/offers/starter/StarterPackPresentation.h"

namespace dezaz::shop::offers {
namespace {

// The order matters. The members are made before the constructor's body runs, so the engine is
// there first. The event manager is registered before the installers run, since the offer manager
// signs up for events in its constructor.
struct ClientWithOffers {
    ClientWithOffers() {
        foundation::ServiceLocator::Init();
        foundation::ServiceLocator::Register(std::make_shared<foundation::BasicEventManager>());
        for (const char* name : {"DataManager_ServiceInstaller", "AdvancedLimitedOfferManager_ServiceInstaller"}) {
            foundation::InstallerRegistration::Create(name)->Install();
        }
    }

    Engine engine;
    SceneObject& panel = SceneObject::Create("panel");
};

// Aim: 16 ms.
void SixStarterPacksOfEightItems(benchmark::State& state) {
    ClientWithOffers client;
    // The finish lies about 104 days ahead, so the pack does not expire during the run.
    const StarterPackPackage pack{.name = "بسته",
                                  .items = std::vector<OfferItem>(8, {.name = "coin", .amount = 500}),
                                  .finishTime = server::Utility::GetDateTimeUtc().AddSeconds(9e6)};
    for ([[maybe_unused]] auto iteration : state) {
        for (int card = 0; card < 6; ++card) {
            Instantiate<StarterPackPresentation>(Template::Find("StarterPackCard"), client.panel)->Setup(pack, {});
        }
        Layout::Now(client.panel);
        // Clearing the panel and the step after it are not timed, and each round begins without
        // the cards of the last.
        state.PauseTiming();
        client.panel.DestroyChildren();
        client.engine.Step();
        state.ResumeTiming();
    }
}
BENCHMARK(SixStarterPacksOfEightItems)->Unit(benchmark::kMillisecond);

// Aim: 1 ms.
void TickOfTwentyAdvancedOffers(benchmark::State& state) {
    ClientWithOffers client;
    // The quantity must not be 0, or the card would be sold out and start no countdown to the end.
    // Without picture addresses, no download is started.
    const ALOModel offer{.OfferEndTime = server::Utility::GetDateTimeUtc().AddSeconds(9e6), .RemainingQuantity = 5};
    for (int card = 0; card < 20; ++card) {
        Instantiate<ALOPresenter>(Template::Find("AdvancedOfferCard"), client.panel)
            ->Setup(offer, std::make_shared<ALOSpriteLoadSystem>(), {});
    }
    for ([[maybe_unused]] auto iteration : state) client.engine.Step(1);
}
BENCHMARK(TickOfTwentyAdvancedOffers)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::shop::offers
