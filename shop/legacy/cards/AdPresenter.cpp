/*
 * Fills a shop card that pays out for watching a video, and runs the video when the card is
 * pressed. Setup picks the gem or the coin package and keeps its id, which a press later hands to
 * ShowAd. The waiting time and the count of videos left are not kept in the card but read from
 * AdManager and the AdsCount field. A press ends by changing that count and emitting
 * availabilityChanged, which makes the connected cards redraw themselves through ShowAvailability.
 */
#include "shop/legacy/cards/AdPresenter.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/services/widgets/CountdownLabel.h"
#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/GeneralStaticTexts.h"
#include "foundation/locator/ServiceLocator.h"
#include "shop/feature/AdManager.h"
#include "shop/legacy/cards/CardPieces.h"

namespace dezaz::shop::legacy {
namespace {

using foundation::micro_events::AdStatus;

AdManager& Videos() {
    return foundation::ServiceLocator::Find<AdManager>();
}

data::DialogDto MessageOf(AdOutcome outcome) {
    using namespace data::DialogTexts;
    // NotAvailable has no case of its own: it shares the default text with whatever outcome is not
    // listed.
    switch (outcome) {
        case AdOutcome::WatchedSuccessfully: return {title_AdWatchedSuccessfully, message_AdWatchedSuccessfully};
        case AdOutcome::NotAllowed: return {title_AdShowingNotAllowed, message_AdShowingNotAllowed};
        case AdOutcome::NotSeenCompletely: return {title_AdNotSeenCompletely, message_AdNotSeenCompletely};
        case AdOutcome::RewardNotClaimedProperly:
            return {title_AdRewardNotClaimedProperly, message_AdRewardNotClaimedProperly};
        default: return {title_AdNotAvailable, message_AdNotAvailable};
    }
}

}  // namespace

REFLECT(AdPresenter, paysGems, nextAvailableAdText, shopVideoPackageAmount, adImage, Operation(Press))

void AdPresenter::OnCreated() {
    Videos().availabilityChanged.Connect(this, &AdPresenter::ShowAvailability);
}

void AdPresenter::Setup() {
    const std::optional<AdPackage>& package = paysGems ? Videos().gemAdPackage : Videos().coinAdPackage;
    SetActive(package.has_value());
    // Without a package the hidden card keeps its old packageId_ and texts, and no ad is prepared
    // for it.
    if (!package) return;
    packageId_ = package->Id;
    const float amount = package->Item.amount;
    // An amount of -1 stands for a reward without a number and shows the gift text; 50 would show
    // as 50 in Persian digits.
    shopVideoPackageAmount->SetText(amount == -1 ? foundation::GeneralStaticTexts::Gift : ToPersianDigits(amount));
    ShowAvailability();
    Videos().UpdateAdTime();
    Videos().PrepareAdIfItsOkay();
}

void AdPresenter::ShowAvailability() {
    // A default TimeSpan is zero, so a remaining time of zero or less counts as ready.
    const bool mustWait = Videos().GetTimeRemaining() > TimeSpan();
    adImage->SetActive(!mustWait);
    if (mustWait) {
        nextAvailableAdText->formatter = [](std::int64_t seconds) {
            // The remainder drops whole days: 90000 seconds leave 3600, which is one hour on the
            // clock.
            return data::TimeLeftText(seconds % 86400, data::TimeLeftFormat::HoursClock);
        };
        // Given to the countdown as its callback. It decides afresh, so if there is still time to
        // wait, a new countdown starts.
        const auto renew = [this] {
            ShowAvailability();
            Videos().UpdateAdTime();
        };
        return nextAvailableAdText->CountTo(Videos().GetNextAvailableAdTime(), Bind(this, renew));
    }
    // The countdown and the ready text use the same label, so the countdown has to stop before the
    // text is set.
    nextAvailableAdText->Stop();
    nextAvailableAdText->GetObject().GetComponent<Label>()->SetText(
        Format(foundation::GeneralStaticTexts::ReadyCount, PersianNumber(data::Field<data::AdsCount>().value)));
}

Task<> AdPresenter::OnShowAdButtonClicked() {
    Report(AdStatus::Request);
    // Stays so when no ad is available, and then leads to the matching popup without a further
    // report.
    AdOutcome outcome = AdOutcome::NotAvailable;
    if (Videos().IsAdAvailable()) {
        Report(AdStatus::Ready);
        outcome = co_await Videos().ShowAd(packageId_);
    }
    if (outcome == AdOutcome::NotSeenCompletely) Report(AdStatus::Incomplete);
    if (outcome == AdOutcome::WatchedSuccessfully) {
        Report(AdStatus::Complete);
        Videos().UpdateAdTime();
    }
    // A guess, until the backend's next answer.
    auto& count = data::Field<data::AdsCount>();
    // The lower bound keeps the count from going negative: 3 becomes 2, but 0 stays 0.
    count.SetValue(std::max(count.value - 1, 0));
    // Has to follow the new count, because ShowAvailability reads it for the ready text.
    Videos().availabilityChanged.Emit();
    data::OpenMessagePopup().Setup(MessageOf(outcome));
}

void AdPresenter::Report(AdStatus status) {
    using namespace foundation::micro_events;
    // The event's type tells the currency, and the status inside it tells how far the video got.
    paysGems ? foundation::Events().Propagate(GameShopGemAdEvent(status), this)
             : foundation::Events().Propagate(GameShopCoinAdEvent(status), this);
}

}  // namespace dezaz::shop::legacy
