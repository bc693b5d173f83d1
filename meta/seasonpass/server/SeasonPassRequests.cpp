/*
 * Asks the backend for the season, claims its rewards and pays for its tickets. FetchSeason sends
 * its requests one after another, as the detail and the status are addressed by the id in the
 * first reply, and has the adapter join the three replies. Claiming and subscribing answer with a
 * bool and touch no Season, so showing the change is up to the caller.
 */
#include "meta/seasonpass/server/SeasonPassRequests.h"

#include "data/services/cache/ServerDocuments.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/user/services/UserServices.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/seasonpass/server/SeasonPassDataAdapter.h"
#include "server/request/GeneralPurposeMainServerRequest.h"
#include "server/request/Send.h"
#include "shop/offers/OfferPurchase.h"

namespace dezaz::meta::season {
namespace {

// Empty, for a claim is judged by whether Send succeeds and not by what the reply holds.
struct SeasonPassClaimerResponse {};

struct SeasonPassClaimerRequest final : server::GeneralPurposeMainServerRequest<SeasonPassClaimerResponse> {
    SeasonPassClaimerRequest(int seasonId, int rewardId)
        : GeneralPurposeMainServerRequest(
              Post(server::Link("/api/season_pass/{}/reward/{}/claim/", seasonId, rewardId))) {}
};

// Serves both FetchSeason and the second look after a failed claim. It names no feature type,
// unlike the requests for the season and its detail.
Task<JsonNode> FetchStatus(int seasonId) {
    return data::FetchObject(Format("/api/season_pass/{}/my-status/", seasonId));
}

}  // namespace

Task<std::optional<Season>> FetchSeason() {
    using data::FeatureConfigType;
    const JsonNode season = co_await data::FetchObject("/api/season_pass/", FeatureConfigType::SeasonPassBaseData);
    // Without an id the other two requests could not be addressed, so they are not sent.
    if (!season["id"].IsInteger()) co_return std::nullopt;
    const int id = season["id"].AsInt();
    // Unlike its sisters, the detail's path has no last slash.
    const std::string link = Format("/api/season_pass/{}", id);
    const JsonNode detail = co_await data::FetchObject(link, FeatureConfigType::SeasonPassDetailData);
    const JsonNode status = co_await FetchStatus(id);
    co_return SeasonPassDataAdapter::Convert(season, detail, status);
}

Task<bool> RequestToClaimReward(int seasonId, int rewardId) {
    if (co_await server::Send<SeasonPassClaimerRequest>(seasonId, rewardId)) co_return true;
    try {
        // Perhaps only the reply was lost. Then the reward is paid, and every further try would be refused.
        const JsonNode status = co_await FetchStatus(seasonId);
        co_return Contains(status["claimed_rewards"].Items(), JsonNode(rewardId));
    } catch (const Error&) {
        // The status could not be read either, so the claim counts as failed.
        co_return false;
    }
}

// The ticket is taken by value because a coroutine keeps its own copy across its waits, while a
// reference might outlive the caller's object.
Task<bool> RequestToSubscribe(SeasonPassTicket ticket) {
    const shop::payment::ShopPackageModel package{
        .id = ticket.packageId, .cost = {shop::payment::CostKind::RealCash, ticket.packagePrice}, .sku = ticket.sku};
    const bool isPaid = co_await shop::offers::PayForOffer(package);
    if (!isPaid) {
        Log::Info("[seasonPass]: Purchase Failed");
        co_return false;
    }
    data::Overlay().StartShowingLoadingOverlay();
    const bool isRefreshed = co_await RefreshUserModel();
    // The payment has gone through by now, so a failed refresh is only logged and the purchase
    // still counts.
    if (!isRefreshed) Log::Warning("[seasonPass]: the user model refresh after subscribing failed");
    data::Overlay().StopShowingLoadingOverlay();
    foundation::Events().Propagate(foundation::micro_events::SeasonPassSubscriptionPurchaseSuccess(
                                       ticket.packagePrice, ticket.sku, ticket.adjustEventId, false),
                                   nullptr);
    co_return true;
}

Task<bool> RefreshUserModel() {
    // Both callbacks hold the promise by value, as the answer may come after this function has
    // returned. A failure resolves to false instead of throwing, so RequestToSubscribe goes on to
    // close its overlay.
    const Promise<bool> answer;
    foundation::ServiceLocator::Find<data::UserModelDataGetterRequestService>().SendUserDataGetterRequest(
        [answer] { answer.Resolve(true); }, [answer] { answer.Resolve(false); });
    return answer.GetTask();
}

}  // namespace dezaz::meta::season
