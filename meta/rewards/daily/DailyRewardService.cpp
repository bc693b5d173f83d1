/*
 * Keeps a stored copy of the server's daily reward list, decides from it whether to queue the
 * popup, and claims today's step. Loads and successful claims go through StoreCopy, which also
 * updates the last claim time, and Rewards parses the copy afresh at each call. Showing and
 * claiming both go through LoadOnNewDay first, so that they work on a list fetched on the current
 * UTC day if the server could be reached.
 */
#include "meta/rewards/daily/DailyRewardService.h"

#include "data/services/cache/ServerDocuments.h"
#include "data/services/loading/SendUnderOverlay.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/PopupPriorities.h"
#include "meta/rewards/daily/DailyRewardReminders.h"
#include "meta/rewards/daily/Popup_DailyReward.h"
#include "server/request/GeneralPurposeMainServerRequest.h"
#include "server/support/Utility.h"
#include "shop/inventory/api/InventoryServices.h"

namespace dezaz::meta {

PLAIN_INSTALLER(DailyRewardDataGetterRequestServiceInstaller, DailyRewardService)

namespace {

using data::Field;

constexpr std::int64_t secondsInADay = 86400;

struct DailyRewardClaimResponse {
    explicit DailyRewardClaimResponse(const JsonNode& reply) : dailyRewardDto(reply) {}
    JsonNode dailyRewardDto;
};

// It names no track: the server moves both.
struct DailyRewardClaimRequest final : server::GeneralPurposeMainServerRequest<DailyRewardClaimResponse> {
    DailyRewardClaimRequest() : GeneralPurposeMainServerRequest(Get("/api/daily_reward/claim/")) {}
};

std::int64_t UnixNow() {
    return server::Utility::GetDateTimeUtc().ToUnixSeconds();
}

std::int64_t Today() {
    // Whole division gives the number of the UTC day: 172799 is still day 1, 172800 is day 2.
    return UnixNow() / secondsInADay;
}

bool IsToday(const std::string& unixSeconds) {
    // An empty or unreadable text counts as time 0, and so as a day long past.
    return ParseLong(unixSeconds).value_or(0) / secondsInADay == Today();
}

bool WasClaimedOrShownToday() {
    return IsToday(Field<data::DailyRewardLastClaimTime>().value) ||
           IsToday(Field<data::DailyRewardLastShownTime>().value);
}

void StoreCopy(const JsonNode& reply) {
    // An unchanged answer is not written again.
    if (const std::string text = reply.Dump(); text != Field<data::DailyRewardDataCache>().value)
        Field<data::DailyRewardDataCache>().SetValue(text);
    const auto lastClaimTime = DailyRewards(reply).lastClaimTime;
    // A list without a time clears the stored one, so that the claim time of an earlier list does
    // not linger.
    Field<data::DailyRewardLastClaimTime>().SetValue(lastClaimTime ? ToText(*lastClaimTime) : "");
}

}  // namespace

void DailyRewardService::SendDailyRewardDataGetterRequest(Action onSuccess, Action onFailure) {
    data::ReportOutcome(Load(), std::move(onSuccess), std::move(onFailure));
}

Task<> DailyRewardService::Load() {
    // A start-up may be that of another account, and its load may fail.
    dayOfLastLoad_ = 0;
    const JsonNode reply = co_await data::FetchList("/api/daily_reward/");
    StoreCopy(reply);
    // Set last, so that after a failed fetch the day stays 0 and LoadOnNewDay tries again.
    dayOfLastLoad_ = Today();
}

DailyRewards DailyRewardService::Rewards() {
    // A copy that cannot be parsed gives no tracks rather than an error.
    return DailyRewards(JsonNode::Parse(Field<data::DailyRewardDataCache>().value).ValueOr({}));
}

// Overnight a streak may have broken or begun again, which only the server knows. Also makes up for a failed load.
Task<> DailyRewardService::LoadOnNewDay() {
    if (dayOfLastLoad_ != Today()) co_await data::ReportOutcome(Load(), {}, {});
}

Task<> DailyRewardService::ShouldShowDailyReward() {
    // Spares the request when the day is already settled. The check is repeated below, since the
    // load may bring a claim time of today.
    if (WasClaimedOrShownToday()) co_return;
    co_await LoadOnNewDay();
    if (WasClaimedOrShownToday() || !Rewards().IsDailyRewardEnabled()) co_return;
    foundation::Popups().EnqueuePopup<Popup_DailyReward>(
        foundation::popup_priorities::dailyReward, [](Popup_DailyReward& popup) {
            // Not before: who closes the game while other popups are in front would lose the day.
            Field<data::DailyRewardLastShownTime>().SetValue(ToText(Today() * secondsInADay));
            // Read when the popup opens, not when it is queued, as the copy may have changed in
            // between.
            popup.Setup(Rewards());
        });
    const auto milestone = Rewards().milestone;
    // Runs as soon as the popup is queued, whether or not the player gets to see it.
    DailyRewardReminders::Load()->HandleNotification(milestone && milestone->DoesNextLevelHaveReward());
}

Task<Result<std::vector<data::RewardItem>>> DailyRewardService::ClaimRewardPackages() {
    co_await LoadOnNewDay();
    // Kept for the whole claim: the packages below point into it, and its claim time is compared
    // after a failure, when the stored copy may have been replaced.
    const DailyRewards before = Rewards();
    std::vector<data::RewardItem> items;
    std::vector<foundation::micro_events::DailyRewardEvent> reports;
    for (const auto& [name, track] : {std::pair("Monthly", &before.milestone), {"Weekly", &before.streak}}) {
        const DailyRewardPackage* package = *track ? (*track)->ClaimablePackage() : nullptr;
        // A step without a package adds neither items nor a report. If neither track has one, no
        // request is sent and the caller gets an empty list.
        if (!package) continue;
        items.insert(items.end(), package->rewardItems.begin(), package->rewardItems.end());
        reports.emplace_back(name, package->claimableDayNumber, (*track)->rewardsSetId, package->name);
    }
    if (!reports.empty()) {
        const auto reply = co_await data::SendUnderOverlay(std::make_shared<DailyRewardClaimRequest>());
        if (!reply) {
            Log::Error("The daily reward could not be claimed: {}", Log::OneLine(reply.Message()));
            // Perhaps only the reply was lost. Then the day is paid, and every further try would be refused.
            co_await data::ReportOutcome(Load(), {}, {});
            // A later claim time shows that the server has booked the claim, so it goes on as a
            // success. If the reload failed too, the copy is unchanged, the times are equal and
            // the failure is returned.
            if (Rewards().lastClaimTime <= before.lastClaimTime) co_return reply.GetFailure();
        } else if (DailyRewards(reply->dailyRewardDto).IsDailyRewardEnabled()) {
            StoreCopy(reply->dailyRewardDto);
        }
        shop::NotifyInventoryChanged();
    }
    // Comes after StoreCopy, which may have written another time or none. From here on the day
    // counts as claimed, even if there was nothing to claim.
    Field<data::DailyRewardLastClaimTime>().SetValue(ToText(UnixNow()));
    // Reported after the outcome is known, so a failed claim leaves no events.
    for (const auto& report : reports) foundation::Events().Propagate(report, this);
    co_return items;
}

}  // namespace dezaz::meta
