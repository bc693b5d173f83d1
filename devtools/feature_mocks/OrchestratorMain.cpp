/*
 * Builds sample shop packages in code and asks one shop object to show each as a card under one of
 * two scene objects. The builders wrap each other: AtHalfPrice calls Package, which adds the
 * attributes that all the samples share, and the two functions after them add what is special to
 * single cards. PresentSamples starts with the component. It mocks the supporter paths before it
 * loads the supporter data, and presents the cards only after that and a delay.
 */
#include "devtools/feature_mocks/StoredPictureAddress.h"
#include "devtools/feature_mocks/SupporterMocks.h"
#include "engine/async/Tasks.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "shop/feature/modes/MenuShop.h"

namespace dezaz::devtools {
namespace sample_packages {
namespace {

using namespace shop::packages;

ShopPackageItem Coins(int amount) {
    return {ItemKind::VirtualCurrency, "coin", amount};
}

// The amount is skipped here and keeps its default, unlike in Coins, which sets it as the third
// field.
ShopPackageItem Asset(ItemKind kind, const char* identifier, const char* slug = "",
                      std::optional<PresentationType> presentation = {}) {
    return {.kind = kind, .identifier = identifier, .slug = slug, .presentationType = presentation};
}

ShopPackageModel Package(int id, PackageKind kind, Cost cost, std::vector<ShopPackageItem> items) {
    ShopPackageModel package(kind);
    package.Add(ShopPackageIdAttribute{id});
    package.Add(ShopPackageBadgeAttribute{"hot_deal", "پر سود ترین"});
    package.Add(ShopPackagePurchaseButtonAttribute{std::move(cost)});
    package.Add(ShopPackageItemsAttribute{std::move(items)});
    return package;
}

// The full price goes into the purchase button's cost before the amount is halved, so the order of
// these steps matters. The division is an integer one: 22 becomes 11 and 22000 becomes 11000,
// while an odd amount would be rounded down.
ShopPackageModel AtHalfPrice(int id, PackageKind kind, ShopPackageItem price, ShopPackageItem item) {
    ShopPackageModel package = Package(id, kind, NormalCost{price}, {std::move(item)});
    price.amount /= 2;
    package.Add(ShopPackageDiscountedCostAttribute{NormalCost{price}});
    return package;
}

ShopPackages OrdinaryPackages() {
    using enum PackageKind;
    ShopPackageItem pile = Coins(100);
    // Besides giving the address, this call writes the sprite into the image cache under the
    // address's file name. It has to come before the package is built, which receives the item as
    // it is at that moment.
    pile.url = StoredPictureAddress("shop/piles/coin_3");
    ShopPackageModel coins = AtHalfPrice(1, Currency, Coins(22), pile);
    coins.Add(ShopPackageWithBonusItemsAttribute{{Coins(120)}});
    coins.Add(ShopPackageSupporterAttribute{"vip"});
    coins.Add(ShopPackageInfoAttribute{"توصیحات", "این یک متن تست برای توضیحات است"});
    const ShopPackageItem coupons{ItemKind::CouponCurrency, "egg_coupon", 55, "egg"};
    // Packages 5 and 6 differ in their id alone.
    return {coins,
            AtHalfPrice(2, Daily, {ItemKind::RealCurrency, "tooman", 22000}, Asset(ItemKind::Avatar, "100", "15")),
            AtHalfPrice(3, Daily, Coins(22), Asset(ItemKind::Sticker, "sticker", "spine_2")),
            Package(4, Daily, FreeCost(), {Asset(ItemKind::Sticker, "100")}),
            Package(5, Daily, WatchAdCost{3}, {coupons}),
            Package(6, Daily, WatchAdCost{3}, {coupons})};
}

ShopPackageModel LimitedOffer() {
    constexpr auto moving = PresentationType::Animation;
    ShopPackageModel offer =
        Package(7, PackageKind::Limited, WatchAdCost{3},
                {Asset(ItemKind::Avatar, "s", "9", moving), Asset(ItemKind::Avatar, "a", "10", moving),
                 Asset(ItemKind::Sticker, "spine_2", "spine_2", moving), Coins(120)});
    offer.Add(ShopPackageSupporterAttribute{"vip"});
    offer.Add(ShopPackageNameAttribute{"بستهٔ شب مهتابی"});
    offer.Add(
        VisualConfigsAttribute{.colors = {{ShopColor::PackageName, Color::Hex(0xa52a2a)},
                                          {ShopColor::Timer, Color::Hex(0xd2691e)},
                                          {ShopColor::Turn, Color::Hex(0xeadeb3)}},
                               .timerTitles = {"منتظرش باش", "زمان باقی مانده:", "شروع تا بعدی:", "نمیدونم این چیه"}});
    offer.Add(ShopPackageInfoAttribute{"بستهٔ شب مهتابی", "دو آواتار، یک استیکر متحرک و کمی سکه."});
    // Both instants are reckoned from the present, one and two hours ahead, so neither has passed
    // when the card appears, whenever the scene is opened.
    offer.Add(
        OfferTimeWindowAttribute{Time::UtcNow() + TimeSpan::FromHours(1), Time::UtcNow() + TimeSpan::FromHours(2)});
    offer.Add(OfferTurnAttribute{1, 2});
    offer.Add(RemainingOfferCountAttribute{23});
    return offer;
}

}  // namespace
}  // namespace sample_packages

// Seven cards that use most of what a package can have. On the mocks the player owns none of it, and the shop has no
// configuration, so its texts are the built-in ones.
class OrchestratorMain final : public Component {
public:
    Ref<SceneObject> viewTransform, limitedViewTransform;

private:
    void OnStart() override { PresentSamples(); }

    // The supporter data is fetched by requests that the mocked paths answer, so the mocks have to
    // be in place first. Package 1 and the limited offer name the supporter type "vip", which is
    // in the mocked list.
    Task<> PresentSamples() {
        MockSupporterPaths();
        co_await InitializeSupportDataContainer();
        co_await Delay(1000);
        for (const auto& package : sample_packages::OrdinaryPackages()) Present(package, *viewTransform);
        Present(sample_packages::LimitedOffer(), *limitedViewTransform);
    }

    // The shop may return no card for a package. Such a package is passed over and the rest are
    // still presented.
    void Present(const shop::packages::ShopPackageModel& package, SceneObject& placement) {
        if (auto* card = shop_->Present(package, placement)) card->PlayShowingAnimation();
    }

    const std::shared_ptr<shop::packages::Shop> shop_ = std::make_shared<shop::packages::MenuShop>();
};

REFLECT(OrchestratorMain, viewTransform, limitedViewTransform)

}  // namespace dezaz::devtools
