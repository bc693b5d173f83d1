/*
 * Shows where a limited offer stands: a clock to its next boundary, its turn and stock, and a
 * banner once it is over. The timer works out a state from the time window, the stock and the
 * turns, and starts a countdown where that state has one. When the countdown ends it works the
 * state out again and may emit OfferStartedEvent or OfferFinishedEvent, on which the turn display
 * redraws; the latter also stamps the banner. Purchases arrive as PurchaseEndedEvent, and the
 * stock counted down from them can emit OfferFinishedInCountEvent, which stamps the banner too.
 */
#include "shop/packages/presenters/OfferPresenters.h"

#include "engine/base/Strings.h"
#include "server/support/Utility.h"
#include "shop/feature/texts/TextProvider.h"
#include "shop/packages/views/AttributeViews.h"
#include "shop/packages/views/ShopTexts.h"

namespace dezaz::shop::packages {

void ShopPackageTimerPresenter::Present() {
    if (!package.HasAttribute<OfferTimeWindowAttribute>()) return;
    auto& view = registry.View<LimitedOfferTimerUnityView>();
    const bool isCard = registry.showing == Showing::Card;
    view.backgroundImage->Show(
        package.Visuals().Url(isCard ? ShopPicture::TimerBackground : ShopPicture::PreviewTimerBackground));
    view.SetTextColor(package.Visuals().ColorOf(isCard ? ShopColor::Timer : ShopColor::PreviewTimer));
    view.countdown->formatter = ClockWithDays;
    // Called directly and not through OnBoundary, so that opening a card in the middle of an offer
    // emits no started event.
    HandleCurrentState();
    view.SetActivationState(true);
}

// The start belongs to the window and the end does not. With a window from 10:00 to 12:00, 10:00
// gives DuringStartOffer and 12:00 no longer does; selling out at 11:00 also ends that state
// early.
TimerVisualState ShopPackageTimerPresenter::DetermineTimerState(const ShopPackageModel& offer, DateTime now) {
    using enum TimerVisualState;
    const auto& window = *offer.GetAttribute<OfferTimeWindowAttribute>();
    if (now < window.startTime) return OfferPreview;
    if (now < window.endTime && !offer.IsSoldOut()) return DuringStartOffer;

    const auto* turn = offer.GetAttribute<OfferTurnAttribute>();
    // A missing turn attribute is treated like the last turn. Turn 3 of 3, sold out at 11:00,
    // gives DurationSoldOutOffer until the end at 12:00 and ShowUntil from then on.
    if (!turn || turn->currentTurn == turn->totalTurn) return now < window.endTime ? DurationSoldOutOffer : ShowUntil;
    const auto* next = offer.GetAttribute<NextOfferStartTimeAttribute>();
    // With a later turn to come, a next start that is still ahead gives the countdown; one that
    // has passed or is not known gives the hold.
    return next && now < next->nextOfferStartTime ? OfferDurationCountDownForNextIteration
                                                  : OfferDurationHoldForNextIteration;
}

void ShopPackageTimerPresenter::HandleCurrentState() {
    using enum TimerVisualState;
    auto& view = registry.View<LimitedOfferTimerUnityView>();
    const auto& window = *package.GetAttribute<OfferTimeWindowAttribute>();
    const TimerTitlesAttribute& titles = package.Visuals().timerTitles;
    const auto* visibility = package.GetAttribute<TimerVisibilityAttribute>();

    switch (state_ = DetermineTimerState(package, server::Utility::GetDateTimeUtc())) {
        case OfferPreview: return StartCountdown(titles.offerPreviewTimerText, window.startTime);
        case DuringStartOffer: return StartCountdown(titles.offerStartTimerTitle, window.endTime);
        case ShowUntil: return view.SetVisibleUntilText(titles.visibleUntilNextStateText);
        case DurationSoldOutOffer: return view.SetVisibleUntilText(titles.remainingTimeTillNextOfferTitle);
        // The cases that do not return put a fixed text where the clock would run, and get their
        // title after the switch.
        case OfferDurationHoldForNextIteration: view.remainingTimeText->SetText(ClockWithDays(0)); break;
        case OfferDurationCountDownForNextIteration:
            // A missing visibility attribute counts as visible. The next start can be dereferenced
            // because DetermineTimerState picks this state only when that attribute exists.
            if (!visibility || visibility->isVisible) {
                return StartCountdown(titles.remainingTimeTillNextOfferTitle,
                                      package.GetAttribute<NextOfferStartTimeAttribute>()->nextOfferStartTime);
            }
            view.remainingTimeText->SetText("?");
    }
    view.ShowCountDownTimer(titles.remainingTimeTillNextOfferTitle);
}

void ShopPackageTimerPresenter::StartCountdown(const std::string& title, DateTime target) {
    auto& view = registry.View<LimitedOfferTimerUnityView>();
    view.ShowCountDownTimer(title);
    view.countdown->CountTo(target, Bind(this, &ShopPackageTimerPresenter::OnBoundary));
}

void ShopPackageTimerPresenter::OnBoundary() {
    // Has to come first: it moves state_ to the state just entered, which both checks below read.
    // When a preview runs out, state_ becomes DuringStartOffer and the started event goes out.
    HandleCurrentState();
    if (state_ == TimerVisualState::DuringStartOffer) registry.OfferStartedEvent.Emit();
    if (state_ == TimerVisualState::ShowUntil) registry.OfferFinishedEvent.Emit();
}

void RotationCountPresenter::Present() {
    if (!package.HasAttribute<RemainingOfferCountAttribute>()) return;
    // A preview shares the stock with its card, which does the counting.
    const bool isCard = registry.showing == Showing::Card;
    // Connected ahead of the check below, so that purchases lower the stock even for a package
    // without turns or a time window, which gets no turn display.
    if (isCard) registry.PurchaseEndedEvent.Connect(this, &RotationCountPresenter::CountPurchase);
    if (!package.HasAttribute<OfferTurnAttribute>() || !package.HasAttribute<OfferTimeWindowAttribute>()) return;

    auto& view = registry.View<ShopPackageRotationCountUnityAttributeView>();
    view.SetTextColor(package.Visuals().ColorOf(ShopColor::Turn));
    view.background->Show(
        package.Visuals().Url(isCard ? ShopPicture::TurnBackground : ShopPicture::PreviewTurnBackground));
    view.turnIcon->Show(package.Visuals().Url(ShopPicture::TurnIcon));
    // Draw dereferences both the window and the turn, so it may be connected only after the check
    // above.
    registry.OfferStartedEvent.Connect(this, &RotationCountPresenter::Draw);
    registry.OfferFinishedEvent.Connect(this, &RotationCountPresenter::Draw);
    registry.PurchaseEndedEvent.Connect(this, [this](PurchaseResult) { Draw(); });
    Draw();
    view.SetActivationState(true);
}

// Success takes one from the stock, say 3 to 2, while OutOfStock sets it to 0 whatever it was. A
// stock already at 0 returns early, so the event is not emitted a second time. The change is made
// in the attribute itself, where RunningTitle reads it.
void RotationCountPresenter::CountPurchase(PurchaseResult result) {
    int& stock = package.GetAttribute<RemainingOfferCountAttribute>()->remainingCount;
    if (stock < 1 || (result != PurchaseResult::Success && result != PurchaseResult::OutOfStock)) return;
    stock = result == PurchaseResult::Success ? stock - 1 : 0;
    if (stock == 0) registry.OfferFinishedInCountEvent.Emit();
}

void RotationCountPresenter::Draw() {
    auto& view = registry.View<ShopPackageRotationCountUnityAttributeView>();
    const auto& window = *package.GetAttribute<OfferTimeWindowAttribute>();
    const auto& turn = *package.GetAttribute<OfferTurnAttribute>();
    const auto* visibility = package.GetAttribute<IterationVisibilityAttribute>();
    const DateTime now = server::Utility::GetDateTimeUtc();
    const bool isOver = now >= window.endTime;

    if (now < window.startTime) {
        view.turnTitleText->SetText(TextOf("limited_remaining_count_text"));
    } else {
        view.turnTitleText->SetText(isOver || package.IsSoldOut() ? TextOf("offer_turn_is_finished_text")
                                                                  : RunningTitle());
    }
    // The turn is hidden only after the end, and only when the attribute exists and says so.
    // Otherwise turn 2 of 3 is written as 2/3 in Persian digits.
    const bool isTurnSecret = isOver && visibility && !visibility->isVisible;
    view.rotationTurnText->SetText(isTurnSecret ? "?"
                                                : ToPersianDigits(Format("{}/{}", turn.currentTurn, turn.totalTurn)));
}

// A replacement title from the visuals takes the place of the whole line, stock number included.
std::string RotationCountPresenter::RunningTitle() const {
    const int stock = package.GetAttribute<RemainingOfferCountAttribute>()->remainingCount;
    return package.Visuals().activeOfferTitleReplacement.value_or(
        Format("{} {}", ToPersianDigits(stock), TextOf("remaining_count_text")));
}

void SoldOutBannerPresenter::Present() {
    const auto stamp = [this] {
        Show();
        registry.View<SoldOutBannerUnityView>().PlayShowingAnimation();
    };
    // Connected before the stock check, so that a package without a stock count still gets its
    // banner when the timer reports the end.
    registry.OfferFinishedEvent.Connect(this, stamp);
    registry.OfferFinishedInCountEvent.Connect(this, stamp);
    if (!package.HasAttribute<RemainingOfferCountAttribute>()) return;
    const auto* window = package.GetAttribute<OfferTimeWindowAttribute>();
    // An offer that is already over on opening gets the banner without the animation, which
    // belongs to an end that comes while the card is up.
    if (package.IsSoldOut() || (window && server::Utility::GetDateTimeUtc() >= window->endTime)) Show();
}

void SoldOutBannerPresenter::Show() {
    auto& view = registry.View<SoldOutBannerUnityView>();
    view.soldOutBannerImage->Show(package.Visuals().Url(ShopPicture::SoldOutBanner));
    view.SetActivationState(true);
}

}  // namespace dezaz::shop::packages
