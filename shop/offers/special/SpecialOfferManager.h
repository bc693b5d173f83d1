#pragma once

#include <optional>

#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "foundation/app/EventManager.h"
#include "shop/offers/special/SpecialOfferData.h"

namespace dezaz::shop::offers {

// The one special offer of the moment. A campaign that the player has not seen is flagged for the home page.
class SpecialOfferManager final : public Object, public foundation::Service, public foundation::EventListener {
public:
    SpecialOfferManager();

    // After a failure the offer stays as it was.
    void GetSpecialOfferItemsRequest(Action onComplete, Action onFail);
    const std::optional<SpecialOfferData>& GetSpecialOfferData() const { return specialOfferData_; }
    // It is bought or over: the home page drops its icon, and the next one has none.
    void Withdraw();

private:
    Task<> Fetch();
    void OnEvent(const foundation::GameEvent& event, Object*) override;

    std::optional<SpecialOfferData> specialOfferData_;
};

// The one in the service locator.
SpecialOfferManager& SpecialOffers();

}  // namespace dezaz::shop::offers
