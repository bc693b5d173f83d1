#pragma once

#include "engine/async/Task.h"
#include "shop/packages/presenters/PresenterRegistry.h"

namespace dezaz::shop::packages {

class PurchaseButtonUnityViewAttribute;

// Draws a button for the shop's present mode, and runs one purchase at a time.
class PurchaseButtonPresenter : public Presenter {
public:
    using Presenter::Presenter;
    virtual void Present();

protected:
    PurchaseButtonUnityViewAttribute& View() const;
    void Draw();
    // For a package that is neither bought nor barred from being a gift.
    virtual void DrawOffer();
    virtual Task<PurchaseResult> Purchase() = 0;
    virtual void OnPurchased() {}

    bool isBought = false;

private:
    Task<> OnClick();

    bool isPurchasing_ = false;
};

// Buys at once: on a currency card, and in every preview.
class GemAndCoinPurchaseButtonPresenter final : public PurchaseButtonPresenter {
public:
    using PurchaseButtonPresenter::PurchaseButtonPresenter;
    void Present() override;

private:
    void DrawOffer() override;
    Task<PurchaseResult> Purchase() override;
    void OnPurchased() override;
    Task<> RefreshWatchAdState();
};

class RotationalPurchaseButtonPresenter final : public PurchaseButtonPresenter {
public:
    using PurchaseButtonPresenter::PurchaseButtonPresenter;

private:
    Task<PurchaseResult> Purchase() override;
    void OnPurchased() override;
};

class LimitedPurchaseButtonPresenter final : public PurchaseButtonPresenter {
public:
    using PurchaseButtonPresenter::PurchaseButtonPresenter;
    void Present() override;

private:
    void DrawOffer() override;
    Task<PurchaseResult> Purchase() override;
    void OnPurchased() override;
};

}  // namespace dezaz::shop::packages
