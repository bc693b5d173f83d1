/*
 * Fetches the season, its detail and the player's status one after another, then marks the season
 * pass as ready.
 */
#include "meta/seasonpass/SeasonPassDataGetterRequestService.h"

#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/startup/FeatureInitBufferService.h"

namespace dezaz::meta {

PLAIN_INSTALLER(SeasonPassDataGetterRequestServiceInstaller, SeasonPassDataGetterRequestService)

Task<> SeasonPassDataGetterRequestService::Load() {
    season = co_await data::FetchObject("/api/season_pass/", data::FeatureConfigType::SeasonPassBaseData);
    // Both later paths need the season's id, so the season comes first: id 3 gives
    // /api/season_pass/3 and /api/season_pass/3/my-status/.
    const std::string link = Format("/api/season_pass/{}", season["id"].AsInt());
    detail = co_await data::FetchObject(link, data::FeatureConfigType::SeasonPassDetailData);
    playerStatus = co_await data::FetchObject(link + "/my-status/");
    // An exception from one of the fetches skips this.
    foundation::ServiceLocator::Find<foundation::FeatureInitBufferService>().MarkReady(
        foundation::feature_keys::seasonPass);
}

}  // namespace dezaz::meta
