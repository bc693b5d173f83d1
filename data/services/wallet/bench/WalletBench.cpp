/*
 * Times the way of a wallet reply of a thousand entries from JSON text to the registered wallet
 * services. Services and text are prepared once, outside the measured loop; parsing, reading and
 * applying are repeated in each iteration.
 */
#include <benchmark/benchmark.h>

#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "data/services/wallet/WalletEntries.h"
#include "engine/loop/Engine.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::data {
namespace {

void ReadAndApplyAThousandWalletEntries(benchmark::State& state) {
    Engine engine;
    foundation::ServiceLocator::Init();
    // These must run before Find below, which looks up a service that WalletFeatureInitializer
    // registers.
    for (const char* name :
         {"DataManager_ServiceInstaller", "InventoryContainer_ServiceInstaller", "WalletFeatureInitializer"}) {
        foundation::InstallerRegistration::Create(name)->Install();
    }
    JsonNode entries;
    for (int id = 0; id < 1000; ++id) {
        // The remainder spreads the entries evenly over types 0 to 3, 250 of each.
        const JsonNode currency{
            {"id", id}, {"type", id % 4}, {"name", Format("item_{}", id)}, {"image", {{"id", ToText(id)}}}};
        entries.Add({{"currency", currency}, {"amount", 1}});
    }
    const std::string reply = entries.Dump();
    auto& service = foundation::ServiceLocator::Find<WalletDataGetterRequestService>();
    for ([[maybe_unused]] auto iteration : state) service.PropagateResponse(ReadWalletEntries(*JsonNode::Parse(reply)));
}
BENCHMARK(ReadAndApplyAThousandWalletEntries)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::data
