/*
 * Carries out the player's answer to the rating popup. Voting now first asks the market's store
 * for a rating, then records the answer and closes.
 */
#include "data/analytics/rating/Popup_RateApp.h"

#include "data/analytics/rating/RateAppHandler.h"
#include "data/store/ApplicationMetaDataContainer.h"
#include "engine/reflect/Reflect.h"
#include "foundation/platform/StoreFunctionalityManager.h"

namespace dezaz::data {

REFLECT(Popup_RateApp, Base(foundation::BasePopup), Operation(OnVoteNowButtonPressed),
        Operation(OnVoteLaterButtonPressed), Operation(OnVoteNeverButtonPressed))

void Popup_RateApp::OnVoteNowButtonPressed() {
    const auto& application = foundation::ServiceLocator::Find<ApplicationMetaDataContainer>();
    // Without a store for this market the request is skipped, but the popup still closes for good.
    if (const auto store = foundation::CreateStoreOfMarket(application.GetMarketType())) {
        store->RequestRatingFor(application.GetPackageName());
    }
    CloseForGood();
}

void Popup_RateApp::CloseForGood() {
    foundation::ServiceLocator::Find<RateAppHandler>().TagThatRateWasShown(true);
    Dismiss();
}

}  // namespace dezaz::data
