#include "match/items/MatchItemDataGetterRequestService.h"

#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::match {

PLAIN_INSTALLER(MatchItemDataGetterRequestServiceInstaller, MatchItemDataGetterRequestService)

Task<> MatchItemDataGetterRequestService::Load() {
    items = co_await data::FetchList("/v1/api/match/items", data::FeatureConfigType::MatchItemsData);
}

}  // namespace dezaz::match
