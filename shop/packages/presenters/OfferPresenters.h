#pragma once

#include "shop/packages/presenters/PresenterRegistry.h"

namespace dezaz::shop::packages {

enum class TimerVisualState {
    ShowUntil,
    DuringStartOffer,
    OfferPreview,
    DurationSoldOutOffer,
    OfferDurationHoldForNextIteration,
    OfferDurationCountDownForNextIteration,
};

// Counts down to an offer's start, its end or its next turn, and tells the card when one of them has come.
class ShopPackageTimerPresenter final : public Presenter {
public:
    using Presenter::Presenter;
    void Present();

    // The package has a time window.
    static TimerVisualState DetermineTimerState(const ShopPackageModel& offer, DateTime now);

private:
    void HandleCurrentState();
    void StartCountdown(const std::string& title, DateTime target);
    void OnBoundary();

    TimerVisualState state_ = TimerVisualState::ShowUntil;
};

// The stock and the turn of an offer.
class RotationCountPresenter final : public Presenter {
public:
    using Presenter::Presenter;
    void Present();

private:
    void CountPurchase(PurchaseResult result);
    void Draw();
    std::string RunningTitle() const;
};

class SoldOutBannerPresenter final : public Presenter {
public:
    using Presenter::Presenter;
    void Present();

private:
    void Show();
};

}  // namespace dezaz::shop::packages
