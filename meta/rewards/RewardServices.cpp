/*
 * Fetches two lists from the server: the daily rewards go as text into a data field, and the
 * granted packages stay in memory, to be filtered on request.
 */
#include "meta/rewards/RewardServices.h"

#include "data/store/DataFields.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::meta {

PLAIN_INSTALLER(DailyRewardDataGetterRequestServiceInstaller, DailyRewardDataGetterRequestService)
PLAIN_INSTALLER(PackageClaimer_ServiceInstaller, PackageClaimerService)

Task<> DailyRewardDataGetterRequestService::Load() {
    const JsonNode rewards = co_await data::FetchList("/api/daily_reward/");
    data::Field<data::DailyRewardDataCache>().SetValue(rewards.Dump());
}

Task<> PackageClaimerService::Load() {
    // Emptied before the wait, so that the packages of an earlier load cannot be read while the
    // new list is on its way.
    allOfPlayerPackages = nullptr;
    allOfPlayerPackages = co_await data::FetchList("/api/player/reward/package/");
}

std::vector<JsonNode> PackageClaimerService::GetAllUnclaimedPackages() const {
    std::vector<JsonNode> packages = allOfPlayerPackages.Items();
    // Dropped when already claimed or not claimable.
    std::erase_if(packages, [](const JsonNode& granted) {
        return granted["is_claimed"].AsBool() || !granted["package"]["is_claimable"].AsBool();
    });
    return packages;
}

}  // namespace dezaz::meta
