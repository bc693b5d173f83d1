/*
 * Holds the current season and puts its changes through one path: the model is altered, then
 * AnnounceChange stores the number of claimable rewards and emits changed. Claims and purchases
 * wait for the backend, and a new load may replace the season meanwhile. Both therefore keep their
 * own pointer to the season they began with and compare it with season_ after the wait.
 */
#include "meta/seasonpass/SeasonPassService.h"

#include "data/services/cache/ServerDocuments.h"
#include "data/services/wallet/Wallet.h"
#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/startup/FeatureInitBufferService.h"
#include "foundation/ui/toast/ToastController.h"
#include "meta/seasonpass/SeasonPassEvents.h"
#include "meta/seasonpass/server/SeasonPassRequests.h"
#include "server/support/Utility.h"
#include "shop/inventory/api/InventoryServices.h"

namespace dezaz::meta::season {
namespace {

using foundation::Events;
using foundation::ServiceLocator;
using SeasonPassSubscriptionCatalog::SubscriptionName;

// Adds to the client's wallet and inventory what the backend has granted. Each call adds the items
// again, so it belongs after a granted claim only.
void AddSeasonPassRewardToPlayerAssets(const SeasonPassReward& reward) {
    for (const Reward& item : reward.items) {
        if (const auto* currency = std::get_if<CurrencyReward>(&item)) {
            data::Wallet().Deposit(currency->GetName(), currency->GetAmount());
        } else {
            // std::get throws for an alternative that is neither currency nor asset, so a new kind
            // of Reward needs its own branch.
            ServiceLocator::Find<data::InventoryAssetAdderService>().AddAssetToInventory(
                std::get<AssetReward>(item).asset);
        }
    }
    // Both notices come after the loop, once for the whole reward, so listeners find all its items
    // in place.
    shop::NotifyInventoryChanged();
    Events().Propagate(foundation::WalletDataWasUpdated(), nullptr);
}

}  // namespace

PLAIN_INSTALLER(SeasonPassFeatureInitializer, SeasonPassService)
REFLECT(SeasonPassClaimRewardEvent, FullName("Features.SeasonPass.SeasonPassClaimRewardEvent"))
REFLECT(SeasonPassSubscriptionEvent, FullName("Features.SeasonPass.SeasonPassSubscriptionEvent"))

SeasonPassService& SeasonPass() {
    return ServiceLocator::Find<SeasonPassService>();
}

void SeasonPassService::SendSeasonPassDataGetterRequest(Action onSuccess, Action onFailure) {
    // Cleared before the load, so that no season counts as active until it ends, and a claim still
    // waiting can tell that its season has gone.
    season_ = nullptr;
    lastProgressAmount_ = 0;
    data::ReportOutcome(Load(), std::move(onSuccess), std::move(onFailure));
}

Task<> SeasonPassService::Load() {
    std::optional<Season> loaded = co_await FetchSeason();
    // Finding no season is not a failure: the load still ends well, but Hold is skipped.
    if (loaded) Hold(std::move(*loaded));
}

void SeasonPassService::Hold(Season season) {
    season_ = std::make_shared<Season>(std::move(season));
    // Needs season_ to be set already, as AnnounceChange reads it without a check.
    AnnounceChange();
    ServiceLocator::Find<foundation::FeatureInitBufferService>().MarkReady(foundation::feature_keys::seasonPass);
}

bool SeasonPassService::IsAnySeasonPassActive() const {
    // The moment of finish is already too late, though season_ stays held after it.
    return season_ && server::Utility::GetDateTimeUtc() < season_->model.finish;
}

std::string SeasonPassService::CurrencyImageUrl() const {
    return IsAnySeasonPassActive() ? season_->ui.currencyImageUrl : "";
}

void SeasonPassService::Progress(int amount) {
    if (!IsAnySeasonPassActive()) return;
    season_->model.Progress(amount);
    // Replaced, not summed: after matches of 30 and 20 it is 20, while the model has been given
    // both.
    lastProgressAmount_ = amount;
    AnnounceChange();
}

Task<> SeasonPassService::ClaimReward(Plan plan, int step) {
    // Keeps the season alive over the wait, because tier points into it.
    const std::shared_ptr<Season> season = season_;
    Tier* tier = season ? season->model.RetrieveTier(plan, step) : nullptr;
    if (!tier || !season->model.IsTierRewardClaimable(*tier)) co_return;
    // Marked before the request goes out, so that a second press meanwhile does not ask for the
    // same tier again.
    tier->claim = ClaimState::Asked;
    AnnounceChange();

    const bool isGranted = co_await RequestToClaimReward(season->model.id, tier->reward.id);
    // The season was replaced during the wait, so the old tier is left as it is and no toast or
    // event follows.
    if (season != season_) co_return;
    // A refusal puts the tier back to Unclaimed, so the player can try again.
    tier->claim = isGranted ? ClaimState::Claimed : ClaimState::Unclaimed;
    AnnounceChange();
    if (!isGranted) {
        foundation::Toast("خطا در ارتباط با سرور");
        co_return;
    }
    AddSeasonPassRewardToPlayerAssets(tier->reward);
    const std::string id = Format("{}:{}:{}", season->model.name, SubscriptionName(plan), step);
    Events().Propagate(SeasonPassClaimRewardEvent(id), this);
}

Task<> SeasonPassService::Subscribe(Plan plan) {
    const std::shared_ptr<Season> season = season_;
    // IsAnySeasonPassActive also rules out a null season, so it must stand before Owns.
    if (isSubscribing_ || !IsAnySeasonPassActive() || season->model.Owns(plan)) co_return;
    // The ticket depends on the plan already owned as well as on the one wanted.
    const SeasonPassTicket* ticket = season->prices.ResolveTicket(plan, season->model.ownedPlan);
    if (!ticket) {
        Log::Error("[seasonPass]: no shop package for subscription type {}", SubscriptionName(plan));
        co_return;
    }
    isSubscribing_ = true;
    const bool isBought = co_await RequestToSubscribe(*ticket);
    // Cleared ahead of the checks, so that a refused purchase or a replaced season does not block
    // the next one.
    isSubscribing_ = false;
    if (!isBought || season != season_) co_return;
    season->model.ownedPlan = plan;
    AnnounceChange();
    // Comes after the plan is set and changed has been emitted, so its listeners find the plan
    // owned.
    subscribed.Emit();
    Events().Propagate(SeasonPassSubscriptionEvent(Format("{}:{}", season->model.name, SubscriptionName(plan))), this);
}

void SeasonPassService::AnnounceChange() {
    // Stored before the signal, so that listeners of changed read the new count.
    data::Field<data::SeasonPassUnclaimedRewardAmount>().SetValue(season_->model.CountClaimableRewards());
    changed.Emit();
}

}  // namespace dezaz::meta::season
