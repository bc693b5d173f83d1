#pragma once

#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "foundation/app/EventManager.h"
#include "shop/offers/starter/StarterPackPackage.h"

namespace dezaz::shop::offers {

// The starter packs of the player, the bought and the ended ones too.
class StarterPackContainer final : public Object, public foundation::Service, public foundation::EventListener {
public:
    StarterPackContainer();

    // After a failure the packs stay as they were. Either callback may be empty.
    void SendStarterPackDataGetterRequest(Action onSuccess = {}, Action onFailure = {});
    const std::vector<StarterPackPackage>& Packages() const { return packages_; }
    bool HasAnyOnOffer() const;
    // At once, so that the pack is off sale even if the next fetch fails.
    void MarkPurchased(int packageId);
    void ResetStarterPack() { packages_.clear(); }

private:
    Task<> Fetch();
    void OnEvent(const foundation::GameEvent& event, Object*) override;

    std::vector<StarterPackPackage> packages_;
};

// The one in the service locator.
StarterPackContainer& StarterPacks();

}  // namespace dezaz::shop::offers
