/*
 * Each Load awaits one list from the backend and puts it in its service's public field: the whole
 * list for the starter packs, the first entry alone for the special offer.
 */
#include "shop/offers/OfferServices.h"

#include "data/store/ApplicationMetaDataContainer.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/request/RequestContent.h"

namespace dezaz::shop {

PLAIN_INSTALLER(SpecialOffer_ServiceInstaller, SpecialOfferManager)
PLAIN_INSTALLER(StarterPackDataGetterRequestServiceInstaller, StarterPackDataGetterRequestService)

Task<> SpecialOfferManager::Load() {
    const JsonNode offers = co_await data::FetchList("/v1/api/shop/package/occasional/");
    // Assigned after the await, so the previous offer stays readable while a request runs.
    offer = offers[0];
}

Task<> StarterPackDataGetterRequestService::Load() {
    const auto& build = foundation::ServiceLocator::Find<data::ApplicationMetaDataContainer>().GetMetaDataConfig();
    starterPacks =
        co_await data::FetchList(server::Link("/api/shop/package/starter?market={}", build.marketVerificationCodeName));
}

}  // namespace dezaz::shop
