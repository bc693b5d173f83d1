/*
 * Fills the main menu's header from the wallet, the inventory and the stored profile, and passes
 * its buttons on as events or popups. UpdateHUDData is the full refresh, run on creation and on
 * three events; it also brings the user model up to date. While the currency refresh is suspended
 * it leaves coins and gems alone, and ShowWalletLess and IncreseCoinOrGemCount move those figures
 * instead. What a counter shows can thus differ from the wallet until the next refresh that is not
 * suspended.
 */
#include "meta/menu/MetaHUDController.h"

#include "data/services/wallet/InventoryContainer.h"
#include "data/services/wallet/Wallet.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "data/store/OwnPlayerId.h"
#include "data/user/model/UserAttributeImplementations.h"
#include "data/user/services/UserServices.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/FlagsHolder.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "foundation/ui/navigation/SectionType.h"
#include "meta/inbox/InboxManager.h"
#include "meta/menu/HamburgerMenu.h"
#include "meta/menu/OwnProfile.h"

namespace dezaz::meta {
namespace {

// The store knows only the name and the avatar; all else stays as the model has it.
void BringUserModelUpToDate() {
    using namespace data;
    const auto& fetcher = foundation::ServiceLocator::Find<UserModelAttributeFetcherService>();
    const int id = data::OwnPlayerId();

    // The new list starts with the stored avatar, and the loop adds the old assets except avatars.
    // An old list of one avatar and two other assets gives the new avatar plus those two; without
    // the type check the old avatar would be in it as well.
    UserAssets assets{std::make_shared<UserAvatarAssetImplementation>("", Field<AvatarID>().value)};
    if (const auto cosmetic = fetcher.FetchFirst<UserCosmetic>()) {
        for (const auto& asset : cosmetic->GetAllUserAssets()) {
            if (!dynamic_cast<const UserAvatarAsset*>(asset.get())) assets.push_back(asset);
        }
    }
    const auto old = fetcher.FetchFirst<UserProfile>();
    const std::string& name = Field<ProfileName>().value;
    // The organization, the theme and its visibility are carried over from the old profile, since
    // the new object replaces it as a whole. Without an old profile the organization is empty and
    // the theme is left to the constructor.
    const auto profile = old ? std::make_shared<UserProfileImplementation>(id, old->GetOrganizationID(), name,
                                                                           old->GetTheme(), old->IsNameThemeVisible())
                             : std::make_shared<UserProfileImplementation>(id, "", name);
    foundation::ServiceLocator::Find<UserModelUpdaterService>().ApplyUserAttributes(
        {std::make_shared<UserCosmeticImplementation>(id, std::move(assets)), profile});
}

}  // namespace

// count is not listed, as Show sets it while the game runs.
REFLECT(MetaHUDController::Counter, section, image, countText)
REFLECT(MetaHUDController, playerInfo, playerAvatar, winCountText, inboxButton, hamburgerMenuParent, Required(coin),
        Required(gem), Operation(OnProfileClickForUi), Operation(OnCoinItemClicked), Operation(OnGemItemClicked),
        Operation(OnTrophyItemClicked), Operation(OnInboxButtonPressed), Operation(OnHamburgerMenuButtonPressed))

void MetaHUDController::Counter::Show(std::int64_t newCount) {
    count = newCount;
    countText->SetText(PersianNumber(count));
}

// Image and label are separate objects, so each gets its own sequence: up to 1.5 in 0.05 s and
// back to 1 in 0.03 s. Both targets are absolute, so a pulse that cuts off an earlier one still
// ends at normal size.
void MetaHUDController::Counter::Pulse() const {
    for (SceneObject* object : {image.Get(), &countText->GetObject()}) {
        Tweens::KillAll(object);
        Sequence(object).Append(Tweens::Scale(*object, 1.5f, 0.05f)).Append(Tweens::Scale(*object, 1.f, 0.03f));
    }
}

void MetaHUDController::OnCreated() {
    foundation::Events().Register(this);
    UpdateHUDData();
}

void MetaHUDController::OnStart() {
    // From here on the locator can hand out the header; Popup_EnterName finds it this way to open
    // the profile.
    foundation::ServiceLocator::Register(this);
}

void MetaHUDController::OnEvent(const foundation::GameEvent& event, Object*) {
    if (event.Is<foundation::MetaSceneWasLoaded>() || event.Is<foundation::WalletDataWasUpdated>() ||
        event.Is<foundation::UserProfileWasUpdated>()) {
        UpdateHUDData();
    } else if (const auto* change = event.As<foundation::PageChangedEvent>()) {
        // The other pages use its corner; there the side menu leads to the mail.
        inboxButton->SetActive(change->page == foundation::GamePages::HOME);
    }
}

void MetaHUDController::UpdateHUDData() {
    // A call before the game is ready changes nothing, and the header waits for one of the events
    // in OnEvent to try again.
    if (!foundation::Flags().IsGameSetupAndReady) return;
    BringUserModelUpToDate();
    winCountText->SetText(PersianNumber(foundation::ServiceLocator::Find<data::InventoryContainer>().GetCupCount()));
    // Stands after the user model and the cup count, so those are refreshed even while the
    // currency is held back.
    if (suspendCurrencyRefreshCount_ > 0) return;
    coin.Show(data::Wallet().AmountOf("coin"));
    gem.Show(data::Wallet().AmountOf("gem"));
}

// Any name other than "coin" or "gem" gives null, and the callers then do nothing or return a
// default position.
MetaHUDController::Counter* MetaHUDController::CounterOf(std::string_view itemName) {
    return itemName == "coin" ? &coin : itemName == "gem" ? &gem : nullptr;
}

void MetaHUDController::ShowWalletLess(std::int64_t underWay, std::string_view itemName, bool isAnimated) {
    const Counter* counter = CounterOf(itemName);
    if (!counter) return;
    // With 100 in the wallet, 30 under way and 50 shown, wanted is 70 and the counter moves by 20.
    // A negative underWay counts as 0, and one larger than the wallet gives 0 rather than a
    // negative figure.
    const std::int64_t wanted =
        std::max<std::int64_t>(0, data::Wallet().AmountOf(itemName) - std::max<std::int64_t>(0, underWay));
    IncreseCoinOrGemCount(static_cast<int>(wanted - counter->count), itemName, isAnimated);
}

void MetaHUDController::IncreseCoinOrGemCount(int amount, std::string_view itemName, bool isAnimated) {
    Counter* counter = CounterOf(itemName);
    if (!counter) return;
    // Moves the shown figure only, never the wallet. The amount may be negative: ShowWalletLess
    // passes -30 to go from 100 to 70.
    counter->Show(counter->count + amount);
    if (isAnimated) counter->Pulse();
}

void MetaHUDController::SetCurrencyRefreshSuspended(bool suspended) {
    // A count rather than a flag, so that suspensions can overlap: after two of them, one release
    // leaves 1 and the refresh still waits. A release too many stays at 0. Releasing does not
    // refresh by itself.
    suspendCurrencyRefreshCount_ = std::max(0, suspendCurrencyRefreshCount_ + (suspended ? 1 : -1));
}

Vec2 MetaHUDController::GetCoinOrGemPosition(std::string_view itemName) {
    Log::Trace("GetCoinOrGemPosition => {}", itemName);
    Log::Trace("coin : {} _ gem : {}", coin.image->Path(), gem.image->Path());
    const Counter* counter = CounterOf(itemName);
    return counter ? counter->image->GetTransform().WorldRect().Center() : Vec2();
}

void MetaHUDController::OnProfileClick(Action onComplete) {
    // The first press sets the flag and goes on; another within half a second returns here, and
    // its onComplete is never run.
    if (std::exchange(alreadyClicked_, true)) return;
    // Not a routine, which would die unfinished when the header is hidden.
    Tweens::DelayedCall(this, 0.5f, [this] { alreadyClicked_ = false; });
    OpenOwnProfile(this, std::move(onComplete));
}

void MetaHUDController::OnCoinItemClicked() {
    foundation::Events().Propagate(
        foundation::GoToShopEvent(std::make_shared<foundation::VirtualCurrencySectionType>()), this);
}

void MetaHUDController::OnTrophyItemClicked() {
    foundation::Events().Propagate(foundation::GoToLeaderboardEvent(), this);
}

void MetaHUDController::OnInboxButtonPressed() {
    foundation::ServiceLocator::Find<meta::InboxManager>().GetSummaryFromServerAndShowInboxPopup();
}

void MetaHUDController::OnHamburgerMenuButtonPressed() {
    // Setup follows at once, since it sets the menu to scale 0 before letting it grow.
    if (auto* menu = foundation::Popups().OpenPopupInParent<HamburgerMenu>(*hamburgerMenuParent)) menu->Setup();
}

}  // namespace dezaz::meta
