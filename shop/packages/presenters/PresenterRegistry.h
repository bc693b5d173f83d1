#pragma once

#include "shop/packages/presenters/Shop.h"

namespace dezaz::shop::packages {

enum class Showing { Card, Preview };

// One package on one card: its presenters, and what they tell each other. The card keeps it.
class PresenterRegistry final : public Object {
public:
    // Runs the presenters of the package's kind. One that fails is logged and costs only its own part.
    static PresenterRegistry& Present(Shop& shop, const ShopPackageModel& package, ShopPackageUnityView& card,
                                      Showing showing);

    PresenterRegistry(Shop& owner, ShopPackageModel model, ShopPackageUnityView& view, Showing place)
        : shop(Shared(&owner)), package(std::move(model)), card(view), showing(place) {}

    // Fails when the card's template has no such part.
    template <class T>
    T& View() const {
        return *Ref(card.RetrieveAttributeView<T>());
    }

    // For a presenter that listens or waits.
    template <class T>
    void Keep() {
        const auto presenter = std::make_shared<T>(*this);
        presenters_.push_back(presenter);
        presenter->Present();
    }

    const std::shared_ptr<Shop> shop;
    const ShopPackageModel package;
    ShopPackageUnityView& card;
    const Showing showing;

    Signal<PurchaseResult> PurchaseEndedEvent;
    Signal<> OfferStartedEvent;
    Signal<> OfferFinishedEvent;
    Signal<> OfferFinishedInCountEvent;
    Signal<> PackageReachesLimitOfPurchaseEvent;

private:
    std::vector<std::shared_ptr<Object>> presenters_;
};

class Presenter : public Object {
public:
    explicit Presenter(PresenterRegistry& owner) : registry(owner), package(owner.package), shop(*owner.shop) {}

protected:
    PresenterRegistry& registry;
    const ShopPackageModel& package;
    Shop& shop;
};

}  // namespace dezaz::shop::packages
