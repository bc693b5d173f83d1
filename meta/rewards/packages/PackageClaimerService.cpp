/*
 * Loads the player's reward packages, keeps them, and claims them one at a time. GetRewardPackages
 * must have completed before GetAllUnclaimedPackages has anything to return. A claim does not
 * touch the kept list, so the package still counts as unclaimed there until the list is loaded
 * again. After a claim the rest of the game is told to refresh, whether it succeeded or not.
 */
#include "meta/rewards/packages/PackageClaimerService.h"

#include "data/services/loading/SendUnderOverlay.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "engine/base/Bind.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/request/GeneralPurposeMainServerRequest.h"
#include "shop/inventory/api/InventoryServices.h"

namespace dezaz::meta {

PLAIN_INSTALLER(PackageClaimer_ServiceInstaller, PackageClaimerService)

namespace {

struct GetRewardPackagesResponseData {
    // Reading may throw an Error, which then leaves this constructor and makes the request fail.
    explicit GetRewardPackagesResponseData(const JsonNode& reply)
        : rewardPackages(rewards::ReadRewardPackages(reply)) {}
    std::vector<rewards::BasePackageType> rewardPackages;
};

struct GetRewardPackagesRequest final : server::GeneralPurposeMainServerRequest<GetRewardPackagesResponseData> {
    GetRewardPackagesRequest() : GeneralPurposeMainServerRequest(Get("/api/player/reward/package/")) {}
};

// Its "updated_wallet" is not read: the wallet is loaded anew.
struct ClaimRewardResponseData {};

struct ClaimRewardRequest final : server::GeneralPurposeMainServerRequest<ClaimRewardResponseData> {
    // Takes the packageId of a BasePackageType, which is the id of the grant.
    explicit ClaimRewardRequest(int packageId)
        : GeneralPurposeMainServerRequest(Post("/api/player/claim/reward/", {{"player_reward_id", packageId}})) {}
};

}  // namespace

void PackageClaimerService::GetRewardPackages(Action onComplete, Action onFail) {
    // Emptied before the request is sent, so the list is empty while the reply is awaited and
    // stays so after a failure.
    allOfPlayerPackages_.clear();
    const auto keep = [this, onComplete](const GetRewardPackagesResponseData& reply) {
        // Stored before onComplete runs, so the callback can already ask for the unclaimed
        // packages.
        allOfPlayerPackages_ = reply.rewardPackages;
        Call(onComplete);
    };
    std::make_shared<GetRewardPackagesRequest>()->SendRequest(Bind(this, keep), server::IgnoringReply(onFail));
}

std::vector<rewards::BasePackageType> PackageClaimerService::GetAllUnclaimedPackages() const {
    std::vector<rewards::BasePackageType> packages = allOfPlayerPackages_;
    // Works on the copy: the kept list still has the claimed ones.
    std::erase_if(packages, [](const rewards::BasePackageType& package) { return package.isClaimed; });
    return packages;
}

void PackageClaimerService::ClaimPackageOfId(int id, Action onSuccess, Action onFail) {
    // A claim whose reply was lost may have paid too.
    const auto afterAnnouncing = [](Action next) {
        // Wraps the caller's action so that success and failure both announce the wallet, the
        // inventory and the profile first. The action is captured by value, since the reply comes
        // after ClaimPackageOfId has returned.
        return server::IgnoringReply([next] {
            data::RefreshWalletAndAnnounce();
            shop::NotifyInventoryChanged();
            foundation::Events().Propagate(foundation::UserProfileWasUpdated(), nullptr);
            // Comes last, so the caller goes on after all three announcements have been made.
            Call(next);
        });
    };
    data::SendUnderOverlay(std::make_shared<ClaimRewardRequest>(id), afterAnnouncing(onSuccess),
                           afterAnnouncing(onFail), data::LoadingOverlayMessages::ClaimingPackageInProgress);
}

}  // namespace dezaz::meta
