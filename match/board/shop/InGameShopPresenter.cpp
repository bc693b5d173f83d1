/*
 * Shows the shop's icon at the table and the outcome of a purchase. When the seats are made, the
 * icon appears if the shop is available. An outcome lies in two data fields, the item's name and
 * whether it succeeded. It is picked up on the shop's signal or, after a fast-forwarded start,
 * following a delay. Both ways end in TryShowPurchaseResult, which clears the fields, so an
 * outcome is presented once.
 */
#include "match/board/shop/InGameShopPresenter.h"

#include <cmath>

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/async/Tasks.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/assets/SharedAssets.h"
#include "match/board/MatchTable.h"
#include "match/board/seats/PlayerInfoPresenter.h"
#include "match/bootstrap/MatchScene.h"
#include "match/panels/dialogs/ToastViewManager.h"
#include "shop/api/InGameShopControllerService.h"

namespace dezaz::match {
namespace {

constexpr int itemsInABurst = 10;
constexpr float burstRadius = 170;

shop::InGameShopControllerService& TheShop() {
    return foundation::ServiceLocator::Find<shop::InGameShopControllerService>();
}

// Three steps run one after another for 0.6 + 0.3 + 0.6 = 1.5 seconds: grow, scatter, fly to the
// target. Distance and angle are drawn separately, so the items gather more densely near the
// centre.
void PlayBurst(SceneObject& item, Vec2 target) {
    const float angle = Random::Range(0.f, 2 * pi);
    const Vec2 scattered = Vec2{std::cos(angle), std::sin(angle)} * Random::Range(0.f, burstRadius);
    Sequence(&item)
        .Append(Tweens::Scale(item, 0.7f, 0.6f).SetEase(Ease::OutBack))
        .Append(Tweens::AnchoredMove(item, scattered, 0.3f))
        .Append(Tweens::WorldMove(item, target, 0.6f).SetEase(Ease::InBack))
        .OnComplete([&item] { item.Destroy(); });
}

}  // namespace

REFLECT(InGameShopIconView, Base(ButtonView))

InGameShopPresenter::InGameShopPresenter(MatchScene& matchScene) : MatchPresenter(matchScene) {
    TheShop().purchaseResultStored.Connect(this, &InGameShopPresenter::TryShowPurchaseResult);
    scene.Get<PlayerInfoPresenter>().seatsMade.Connect(this, [this](Pace pace) {
        ShowIcon();
        // Only a fast-forwarded start looks for a stored outcome; in live play the signal brings
        // it.
        if (pace == Pace::FastForward) ShowResultAfterReturn();
    });
}

Task<bool> InGameShopPresenter::IsShopAvailable() {
    try {
        co_return co_await TheShop().GetFeatureAvailability();
    } catch (const Error& failure) {
        // A failed request is logged and then counts as unavailable, so callers need no handling
        // of their own.
        Log::Exception(failure);
    }
    co_return false;
}

void InGameShopPresenter::OpenShop() {
    TheShop().OpenPopup();
}

Task<> InGameShopPresenter::ShowIcon() {
    if (!co_await IsShopAvailable()) co_return;
    auto& icon = scene.Get<InGameShopIconView>();
    scene.Ui().RegisterViewToGetClean(GameplayState::InGameShopState, &icon);
    icon.SetClickAction(Bind(this, &InGameShopPresenter::OpenShop));
    icon.Show();
}

// Paying leaves the application, and with it the match.
Task<> InGameShopPresenter::ShowResultAfterReturn() {
    co_await Delay(1500);
    TryShowPurchaseResult();
}

void InGameShopPresenter::TryShowPurchaseResult() {
    auto& item = data::Field<data::InGamePurchasedShopPackageItemIdentifier>();
    auto& isSuccessful = data::Field<data::IsInGameShopPurchaseResultSuccessful>();
    // An empty name marks that nothing is stored, which makes repeated calls harmless.
    if (item.value.empty()) return;
    if (isSuccessful.value) {
        PresentSuccess(item.value);
    } else {
        scene.Get<ToastViewManager>().Show(TheShop().GetText("failed_in_game_shop_package_purchase"), 3);
    }
    // Cleared only after the presentation, which reads the name by reference from this very field.
    item.SetValue("");
    isSuccessful.SetValue(false);
}

void InGameShopPresenter::PresentSuccess(const std::string& shopItemName) {
    const Seats& seats = scene.Get<Seats>();
    const auto* seat = seats.Find<PlayerInfoParentView>(seats.Me());
    const auto& pictures = scene.Assets<ShopItemAssetContainer>();
    const auto* bought = pictures.GetAsset(shopItemName);
    // An item without a picture of its own is shown as a gift.
    if (!bought) bought = pictures.GetAsset("gift");
    // Without a seat to fly to, or any picture, the burst is left out; the caller still clears the
    // outcome.
    if (!seat || !bought) return;
    for (int count = 0; count < itemsInABurst; ++count) {
        auto& item = *Instantiate<Image>(Template::Find("ShopItemView"), scene.Get<MatchTable>().flights);
        item.SetSprite(bought->shopItemIcon);
        PlayBurst(item.GetObject(), seat->GetTransform().WorldPosition());
    }
}

}  // namespace dezaz::match
