#pragma once

#include "engine/base/Action.h"
#include "engine/base/Object.h"
#include "foundation/locator/Service.h"
#include "meta/rewards/packages/BasePackageType.h"

namespace dezaz::meta {

// The reward packages that the server has granted to the player.
class PackageClaimerService final : public Object, public foundation::Service {
public:
    void GetRewardPackages(Action onComplete, Action onFail);
    std::vector<rewards::BasePackageType> GetAllUnclaimedPackages() const;
    // Behind the loading overlay.
    void ClaimPackageOfId(int id, Action onSuccess, Action onFail);

private:
    std::vector<rewards::BasePackageType> allOfPlayerPackages_;
};

}  // namespace dezaz::meta
