#pragma once

#include "shop/packages/presenters/PresenterRegistry.h"

namespace dezaz::shop::packages {

// Each fills one part of a card, or leaves it hidden when the package has nothing for it. None waits for a picture.
void PresentBackground(PresenterRegistry& registry);
void PresentBadge(PresenterRegistry& registry);
void PresentNotification(PresenterRegistry& registry);
void PresentName(PresenterRegistry& registry);
void PresentInfo(PresenterRegistry& registry);
void PresentSupport(PresenterRegistry& registry);
void PresentCurrencyItemAmount(PresenterRegistry& registry);
void PresentItemWithoutFrame(PresenterRegistry& registry);
void PresentItemsWithFrames(PresenterRegistry& registry);

class DiscountBadgePresenter final : public Presenter {
public:
    using Presenter::Presenter;
    void Present();

    static int CalculateDiscountPercent(int actualPrice, int discountedPrice);

private:
    void Draw();
};

}  // namespace dezaz::shop::packages
