/*
 * Holds the player's starter packs in memory for the rest of the offer code. A fetch replaces the
 * whole list, a purchase marks a pack in it, and a change of account empties it.
 */
#include "shop/offers/starter/StarterPackContainer.h"

#include <algorithm>

#include "data/services/cache/ServerDocuments.h"
#include "data/store/ApplicationMetaDataContainer.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/request/RequestContent.h"
#include "shop/api/ReadEach.h"

namespace dezaz::shop::offers {

PLAIN_INSTALLER(StarterPackDataGetterRequestServiceInstaller, StarterPackContainer)

StarterPackContainer& StarterPacks() {
    return foundation::ServiceLocator::Find<StarterPackContainer>();
}

StarterPackContainer::StarterPackContainer() {
    foundation::Events().Register(this);
}

void StarterPackContainer::SendStarterPackDataGetterRequest(Action onSuccess, Action onFailure) {
    data::ReportOutcome(Fetch(), onSuccess, onFailure);
}

Task<> StarterPackContainer::Fetch() {
    const auto& build = foundation::ServiceLocator::Find<data::ApplicationMetaDataContainer>().GetMetaDataConfig();
    const JsonNode records =
        co_await data::FetchList(server::Link("/api/shop/package/starter?market={}", build.marketVerificationCodeName));
    // Reached only after the reply has come, and it swaps the whole list at once. A record that
    // Read rejects is left out while the others stay. Pointers and references taken from
    // Packages() end here, so none may be kept across a fetch.
    packages_ = ReadEach(records.Items(), "starter pack", StarterPackPackage::Read);
}

bool StarterPackContainer::HasAnyOnOffer() const {
    return std::ranges::any_of(packages_, &StarterPackPackage::IsOnOffer);
}

void StarterPackContainer::MarkPurchased(int packageId) {
    // The or keeps the mark of packs bought earlier; an id that is not in the list changes
    // nothing.
    for (StarterPackPackage& package : packages_) package.alreadyPurchased |= package.id == packageId;
}

void StarterPackContainer::OnEvent(const foundation::GameEvent& event, Object*) {
    if (event.Is<foundation::AccountChanged>()) ResetStarterPack();
}

}  // namespace dezaz::shop::offers
