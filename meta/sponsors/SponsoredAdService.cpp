/*
 * Loads the sponsor's entry from the common configuration and records whether there is one.
 */
#include "meta/sponsors/SponsoredAdService.h"

#include "data/services/config/CommonConfigDataCollector.h"
#include "data/store/DataFields.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::meta {

PLAIN_INSTALLER(SponsoredAd_ServiceInstaller, SponsoredAdService)

Task<> SponsoredAdService::Load() {
    const JsonNode reply = co_await data::CommonConfigDataCollector::FetchCurrentConfiguration();
    bool isActive = false;
    // Cleared only after the reply is there, so the old ad stays readable meanwhile. If several
    // entries match, the last one wins.
    sponsoredAd = {};
    for (const JsonNode& entry : reply[0]["json_config"].Items()) {
        if (entry["name"].AsString() != "sponsored_ad") continue;
        isActive = true;
        sponsoredAd = SponsoredAdDto::Read(entry["config"]);
    }
    // Set last, when sponsoredAd already agrees with it.
    data::Field<data::SponsoredAdActive>().SetValue(isActive);
}

}  // namespace dezaz::meta
