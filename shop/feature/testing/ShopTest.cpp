/*
 * Drives the shop's screens as a player would, for the tests built on this fixture. The
 * constructor fixes the time of day, SignInWith starts a guest with a known number of gems, and
 * the visit to the shop comes next, because CardOf and whatever builds on it wait for the shop's
 * page.
 */
#include "shop/feature/testing/ShopTest.h"

#include "data/store/DataManager.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Lists.h"
#include "engine/graphics/Label.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/startup/standin/Configuration.h"
#include "shop/packages/navigation/TabNavigationUnityController.h"

namespace dezaz::shop::packages {

// The goods of the day must not change under a test.
ShopTest::ShopTest() {
    const auto world = backend.Lock();
    // Moves to one second past the change, which leaves almost a whole day until the next. At
    // 23:59:50 UTC the clock goes forward by 11 seconds, to 00:00:01.
    world->AdvanceClock((standin::market::NextRotation(world->Now()) - world->Now()).TotalSeconds() + 1);
}

void ShopTest::SignInWith(int gems) {
    standin::SetConfigurationEntry(*backend.Lock(), "Gifting_feature_activation", {{"is_active", true}});
    StartAsGuest();
    playerId = data::OwnPlayerId();
    // Adds only the difference, so the guest ends with exactly this many: with 30 held and 100
    // wanted, 70 are added.
    ASSERT_TRUE(backend.Lock()->players.AddCurrency(playerId, "gem", gems - Held("gem")));
}

void ShopTest::VisitShop() {
    Player().Tap("shopTab");
    AwaitReplies();
    Player().WaitUntilGone("Popup_Loading");
    RunFor(1);
}

void ShopTest::GoHome() {
    Player().Tap("homeTab");
    AwaitReplies();
    RunFor(1);
}

// Scrolls to the card before waiting for its button, and returns the card's name as the start of a
// path to its parts.
std::string ShopTest::CardOf(int packageId) {
    SceneObject& page = Player().WaitFor("shopPage");
    const std::string name = Format("package{}", packageId);
    page.GetComponent<TabNavigationUnityController>()->NavigateToRect(*Ref(page.Find(name)));
    Player().WaitFor(name + "/purchaseButton");
    return name;
}

void ShopTest::Buy(int packageId) {
    Player().Tap(CardOf(packageId) + "/purchaseButton");
    const auto* package = standin::market::FindPackage(packageId);
    // Packages of type Shop are bought straight from the card; the others open a panel whose own
    // button must be tapped too.
    if (package && package->type != standin::market::PackageType::Shop)
        Player().Tap("shopPackageUnityView/purchaseButton");
}

std::string ShopTest::ButtonTextOf(int packageId) {
    return Player().WaitFor(CardOf(packageId) + "/mainPurchaseButtonText").GetComponent<Label>()->Text();
}

bool ShopTest::IsOnSale(int packageId) {
    return Player().WaitFor(CardOf(packageId) + "/purchaseButton").GetComponent<Button>()->IsInteractable();
}

void ShopTest::Acknowledge(std::string_view message) {
    Player().WaitFor(message);
    Player().Tap("Popup_Message/confirm");
    Player().WaitUntilGone("Popup_Message");
}

// The type must be among today's goods, since the result of the search is dereferenced unchecked.
// The reference outlives the local list, which holds only pointers to packages.
const standin::market::Package& ShopTest::Daily(standin::market::PackageType type) {
    const auto today = standin::market::DailyPackages(backend.Lock()->Now());
    return **FindIf(today, [type](const auto* package) { return package->type == type; });
}

}  // namespace dezaz::shop::packages
