/*
 * Starts the ad networks on their local forms and hands out the ids that the build was given at
 * them.
 */
#include "foundation/platform/ads/AdNetworks.h"

#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"
#include "foundation/platform/ads/LocalAdNetworks.h"

namespace dezaz::foundation {

// The ad services read these ids without checking for a missing one, so each is required here.
REFLECT(AdNetworksConfig, Required(adiveryApplicationId), Required(adiveryShopPlacement),
        Required(adiveryLuckyWheelPlacement), Required(tapsellShopZone), Required(tapsellLuckyWheelZone))

AdNetworks::AdNetworks() : adivery(std::make_shared<LocalAdivery>()), tapsell(std::make_shared<LocalTapsell>()) {}

const AdNetworksConfig& AdNetworksConfig::OfBuild() {
    const auto config = Resources::Load<AdNetworksConfig>("AdNetworksConfig");
    // Names the missing resource before the pointer is dereferenced.
    Expect(config, "The build has no AdNetworksConfig");
    return *config;
}

}  // namespace dezaz::foundation
