#pragma once

#include "engine/async/Task.h"
#include "engine/base/Signal.h"
#include "foundation/app/EventManager.h"
#include "shop/offers/advanced/ALOModel.h"

namespace dezaz::shop::offers {

// The advanced limited offers of this market, and which of them the player has bought. The device remembers those.
class AdvancedLimitedOfferManager final : public Object, public foundation::Service, public foundation::EventListener {
public:
    AdvancedLimitedOfferManager();

    // Tells whether the offers came. What does not come stays as it was.
    Task<bool> FetchOffersAndRecords();
    // In the order of their priorities.
    const std::vector<ALOModel>& GetAdvancedLimitedOffers() const { return offers_; }

    void SaveToBoughtOfferId(int offerId);
    // Also when he has one of its avatars or stickers from elsewhere.
    bool IsOfferBought(const ALOModel& offer) const;

    Signal<> boughtOffersChanged;

private:
    void OnEvent(const foundation::GameEvent& event, Object*) override;

    std::vector<ALOModel> offers_;
};

// The one in the service locator.
AdvancedLimitedOfferManager& AdvancedOffers();

}  // namespace dezaz::shop::offers
