/*
 * Shows granted rewards as tiles and, on closing, can send a burst of currency icons flying to the
 * header. Each Setup adds its tiles and ends in FinishSetup, which plays the sound and refreshes
 * the wallet. OnClose then either starts Animate, whose last landed icon closes the popup, or
 * closes it at once. The header's own refresh is suspended during the flight, and ReleaseHeader
 * lifts that on closing and on destruction alike.
 */
#include "data/services/messages/Popup_RewardResult.h"

#include "data/items/RewardPresentation.h"
#include "data/items/SupporterBannerService.h"
#include "data/services/wallet/Currencies.h"
#include "data/services/wallet/CurrenciesImageConfig.h"
#include "data/services/wallet/CurrencyHeader.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "engine/base/Bind.h"
#include "engine/base/Random.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/UiSound.h"

namespace dezaz::data {

REFLECT(Popup_RewardResult, Base(foundation::BasePopup), itemParent, blockTouching, parent, singleItem,
        animatedIconPrefab, coinCount, explosionRadius, Operation(OnClose))

Popup_RewardResult* Popup_RewardResult::Setup(const std::string& itemName, int amount, const std::string& imageID) {
    InstansiateItem(itemName, amount, imageID);
    return FinishSetup();
}

Popup_RewardResult* Popup_RewardResult::Setup(const RewardResultPackage& package) {
    // Remembered beyond the setup, because OnClose presents the banner's panel by it.
    hasSupporter_ = !IsBlank(package.supportType);
    if (hasSupporter_) InstansiateItem("supporter", 0, package.imageId);
    for (const auto& item : package.items) InstansiateItem(item.itemName, item.amount, package.imageId);
    return FinishSetup();
}

Popup_RewardResult* Popup_RewardResult::Setup(const std::vector<RewardItem>& rewardItems) {
    // Adds up each currency into one tile: coins of 50 and 100 become a single tile of 150, and a
    // total of zero gets none. With both currencies present the gems come last and so take the
    // burst.
    for (const char* name : {"coin", "gem"}) {
        CurrencyImplementation total(0, name, 0);
        for (const RewardItem& item : rewardItems) {
            if (item.IsCurrency() && EqualsIgnoringCase(item.name, name)) total.IncreaseAmount(item.amount);
        }
        if (total.GetAmount() != 0) InstansiateItem(name, total.GetAmount(), "");
    }
    // Assets and coupons follow the currencies, and AddAsset clears the burst, so a single one of
    // them is enough to keep the icons from flying.
    for (const RewardItem& item : rewardItems) {
        if (item.assetType != AssetType::None)
            AddAsset(ItemPresentationData::Of(AssetImplementation{item.id, item.name, item.imageId, item.assetType}));
    }
    for (const RewardItem& item : rewardItems) {
        if (item.type == RewardItemType::CouponReward) AddAsset(ItemPresentationData::OfCoupon(item.imageId));
    }
    return FinishSetup();
}

// The tests run in this order and ignore case: the two currencies need the exact name, the rest
// only a part of it. A name with both "avatar" and "sticker" in it counts as an avatar, and one
// that matches nothing adds no tile.
void Popup_RewardResult::InstansiateItem(const std::string& itemName, int amount, const std::string& imageID) {
    const std::string name = ToLower(itemName);
    if (name == "coin" || name == "gem") {
        // The tile is kept as the point where the icons start. A later currency takes its place.
        burst_ = {name, amount, &AddTile({.sprite = CurrencySprite(name)}, amount)};
    } else if (Contains(name, "avatar")) {
        AddAsset(ItemPresentationData::OfAvatar(imageID));
    } else if (Contains(name, "sticker")) {
        AddAsset(ItemPresentationData::OfSticker(imageID));
    } else if (Contains(name, "supporter")) {
        // Added without AddAsset, which would clear the burst.
        AddTile({.sprite = Sprite::Find("icons/megaphone")}, std::nullopt);
    } else if (Contains(name, "coupon")) {
        AddAsset(ItemPresentationData::OfCoupon(imageID));
    }
}

void Popup_RewardResult::AddAsset(const ItemPresentationData& picture) {
    AddTile(picture, std::nullopt);
    burst_.reset();
}

SceneObject& Popup_RewardResult::AddTile(const ItemPresentationData& picture, std::optional<int> amount) {
    auto* tile = Instantiate<RewardPresentation>(singleItem, itemParent);
    tile->Present(picture, amount);
    return tile->GetObject();
}

Popup_RewardResult* Popup_RewardResult::FinishSetup() {
    constexpr float scaleWhenAlone = 1.5f;
    // Counts the children, so it has to run after all the tiles have been added. It enlarges the
    // whole parent and not the tile.
    if (itemParent->ChildCount() == 1) itemParent->GetTransform().SetScale(scaleWhenAlone);
    foundation::PlayUiSound(SoundType::OnLoadClaimReward);
    RefreshWalletAndAnnounce();
    return this;
}

void Popup_RewardResult::OnClose() {
    // The blocker also marks that closing has begun, so a second tap or the back key cannot start
    // another flight.
    if (blockTouching->IsActiveSelf()) return;
    blockTouching->SetActive(true);
    // Without a burst or a header, header_ stays null and the popup closes without a flight.
    if (burst_) header_ = foundation::ServiceLocator::TryFind<CurrencyHeader>();
    header_ ? Animate() : ClosePopupAfterAnimation();
    if (!hasSupporter_) return;
    // Comes as soon as closing has begun, while the icons may still be in the air.
    foundation::ServiceLocator::Find<SupporterBannerService>().PresentSubmitPanel();
}

void Popup_RewardResult::Animate() {
    header_->SetCurrencyRefreshSuspended(true);
    // Starts the counter without the reward, so that the landing icons can seem to bring it in.
    header_->ShowWalletLess(burst_->amount, burst_->itemName, false);
    const Vec2 origin = burst_->origin->GetTransform().WorldRect().Center();
    const Vec2 destination = header_->GetCoinOrGemPosition(burst_->itemName);
    const auto scatter = [this] { return Random::Range(-explosionRadius, explosionRadius); };
    for (int index = 0; index < coinCount; ++index) {
        auto* image = Instantiate<Image>(animatedIconPrefab, parent);
        image->SetSprite(CurrencySprite(burst_->itemName));
        SceneObject& icon = image->GetObject();
        icon.GetTransform().SetWorldPosition(origin);
        icon.GetTransform().SetScale(0);
        // Read after the icon was put on the tile, so the scatter is centred there. A radius of
        // 100 gives up to 100 units either way on each axis.
        const Vec2 outside = icon.GetTransform().LocalPosition() + Vec2{scatter(), scatter()};
        Sequence(&icon)
            .Append(Tweens::LocalMove(icon, outside, Random::Range(0.25f, 0.35f)).SetEase(Ease::OutBack))
            .Join(Tweens::Scale(icon, 0.65f, 0.1f).SetEase(Ease::OutBack))
            .Append(Tweens::WorldMove(icon, destination, Random::Range(0.4f, 0.7f)).SetEase(Ease::InBack))
            .OnEnd(Bind(this, [this, &icon](bool) {
                icon.Destroy();
                OnIconLanded();
            }));
    }
}

// The flight times are random, so the landings are counted and the icon's index plays no part. For
// 105 coins and 10 icons each landing takes off 105 / 10 = 10: after the third 75 are under way,
// after the ninth 15. The last one sets 0 outright, which takes in the remainder. With fewer coins
// than icons the step is 0, and the whole amount arrives with the last.
void Popup_RewardResult::OnIconLanded() {
    const bool isLast = ++landedCount_ == coinCount;
    const int underWay = isLast ? 0 : burst_->amount - burst_->amount / coinCount * landedCount_;
    if (header_) header_->ShowWalletLess(underWay, burst_->itemName, true);
    if (isLast) ClosePopupAfterAnimation();
}

void Popup_RewardResult::ClosePopupAfterAnimation() {
    // The header is released first, so that its refresh is no longer suspended when the event goes
    // out.
    ReleaseHeader();
    foundation::Events().Propagate(foundation::WalletDataWasUpdated(), this);
    Dismiss();
}

void Popup_RewardResult::ReleaseHeader() {
    // Emptying header_ first makes a further call do nothing, as when OnDestroyed follows a normal
    // closing.
    const Ref<CurrencyHeader> header = std::exchange(header_, nullptr);
    if (!header) return;
    header->SetCurrencyRefreshSuspended(false);
    // Reading burst_ is valid here, because OnClose looks for a header only when there is a burst.
    if (foundation::ServiceLocator::IsInited()) header->ShowWalletLess(0, burst_->itemName, false);
}

}  // namespace dezaz::data
