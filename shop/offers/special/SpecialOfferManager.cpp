/*
 * Keeps the current special offer for the rest of the game. Fetch replaces it from the backend and
 * flags a campaign not seen before, Withdraw empties it and tells the listeners, and a change of
 * account empties it silently. Readers must expect no offer at any time.
 */
#include "shop/offers/special/SpecialOfferManager.h"

#include "data/services/cache/ServerDocuments.h"
#include "data/store/DataFields.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/FlagsHolder.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "shop/api/ReadEach.h"
#include "shop/feature/ShopMenuContracts.h"

namespace dezaz::shop::offers {

PLAIN_INSTALLER(SpecialOffer_ServiceInstaller, SpecialOfferManager)

SpecialOfferManager& SpecialOffers() {
    return foundation::ServiceLocator::Find<SpecialOfferManager>();
}

SpecialOfferManager::SpecialOfferManager() {
    foundation::Events().Register(this);
}

void SpecialOfferManager::GetSpecialOfferItemsRequest(Action onComplete, Action onFail) {
    data::ReportOutcome(Fetch(), onComplete, onFail);
}

Task<> SpecialOfferManager::Fetch() {
    const JsonNode records = co_await data::FetchList("/v1/api/shop/package/occasional/");
    // The start-up waits for this, so an unreadable offer is none instead of a failure.
    const auto readable = ReadEach(records.Items(), "special offer", SpecialOfferData::Read);
    // Only the first readable record counts; an empty list clears an offer held from before. A
    // failed request never gets this far, so the old offer survives it.
    specialOfferData_ = readable.empty() ? std::nullopt : std::optional(readable.front());
    auto& lastSeen = data::Field<data::LastOccasionalOfferId>();
    // With "a" stored and "b" fetched, the flag is raised and "b" is stored; the next fetch of "b"
    // stops here.
    if (!specialOfferData_ || specialOfferData_->offerId == lastSeen.value) co_return;
    foundation::Flags().IsFirstTimeGettingOccasionalOffer = true;
    lastSeen.SetValue(specialOfferData_->offerId);
}

void SpecialOfferManager::Withdraw() {
    // Emptied before the event goes out, so a listener that asks for the offer finds none. The
    // event is also sent when the time has merely run out.
    specialOfferData_.reset();
    foundation::Events().Propagate(OccasionalSpecialOfferPurchaseSucceeded(), this);
}

void SpecialOfferManager::OnEvent(const foundation::GameEvent& event, Object*) {
    if (event.Is<foundation::AccountChanged>()) specialOfferData_.reset();
}

}  // namespace dezaz::shop::offers
