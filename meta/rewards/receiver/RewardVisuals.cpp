/*
 * Finds a reward's picture by trying one source after another: the remote address, the local
 * assets, then the fallback sprite. The reward's type picks the ResolveVisual overload; currency
 * and asset rewards share the template and differ in LocalVisualOf. A source that fails yields an
 * empty visual instead of an error, which is what lets the next one have its turn.
 */
#include "meta/rewards/receiver/RewardVisuals.h"

#include "data/assets/images/ImageDownloader.h"
#include "data/assets/resolution/AssetManagerService.h"
#include "data/items/SupporterBannerService.h"
#include "data/services/wallet/CurrenciesImageConfig.h"
#include "engine/async/Tasks.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::meta::rewards {

namespace {

using data::ItemPresentationData;

// The screen is blocked meanwhile, so a slow picture counts as none.
Task<Sprite> AwaitBriefly(Task<Sprite> picture) {
    constexpr int patienceMilliseconds = 5000;
    const bool isThere = co_await EndsWithin(patienceMilliseconds, picture);
    // Get is reached only for a task that ended in time and without failing; a timeout and a
    // failure both come out as an empty sprite.
    co_return isThere && !picture.HasFailed() ? picture.Get() : Sprite();
}

// The parameters are values because a coroutine keeps its own copies of those, while a referenced
// argument could be gone after the first co_await.
Task<Sprite> DownloadVisual(std::string identifier, std::optional<RemoteVisualAttribute> remote) {
    if (!remote) co_return Sprite();
    const Sprite sprite = co_await AwaitBriefly(data::ImageDownloader::Get().Load(remote->Url));
    if (!sprite) {
        Log::Warning(
            "[RewardReceiver] Remote visual for '{}' could not be downloaded from '{}'. Falling back to local "
            "resolution.",
            Log::OneLine(identifier), Log::OneLine(remote->Url));
    }
    co_return sprite;
}

// A coupon is looked up by its VisualIdentifier, first among the currency sprites and then as a
// coupon picture.
ItemPresentationData LocalVisualOf(const CurrencyRewardItem& reward) {
    if (!reward.coupon) return {.sprite = data::CurrencySprite(reward.Identifier)};
    const std::string& id = reward.coupon->VisualIdentifier;
    if (const Sprite named = data::CurrencySprite(id)) return {.sprite = named};
    return ItemPresentationData::OfCoupon(id);
}

ItemPresentationData LocalVisualOf(const AssetRewardItem& reward) {
    if (reward.assetType == AssetType::Sticker) return ItemPresentationData::OfSticker(reward.Identifier);
    if (reward.assetType == AssetType::Avatar) return ItemPresentationData::OfAvatar(reward.Identifier);
    if (reward.assetType == AssetType::DecorativeItem) return ItemPresentationData::OfHand(reward.Identifier);
    // The remaining types, such as Frame or Effect, have a plain sprite asset under their
    // identifier. A missing one gives an empty sprite.
    const auto asset = data::LocalAssets().GetAssetOfType<data::SpriteAsset>(reward.Identifier);
    return {.sprite = asset ? asset->sprite : Sprite()};
}

template <class Reward>
Task<ItemPresentationData> ResolveVisual(Reward reward) {
    ItemPresentationData visual;
    visual.sprite = co_await DownloadVisual(reward.Identifier, reward.remote);
    co_return visual ? visual : LocalVisualOf(reward);
}

Task<ItemPresentationData> ResolveVisual(SupporterRewardItem reward) {
    ItemPresentationData visual;
    auto& banners = foundation::ServiceLocator::Find<data::SupporterBannerService>();
    // A badge has no local source, so a failed load leads straight to the fallback sprite.
    visual.sprite = co_await AwaitBriefly(banners.LoadBadge(reward.Identifier));
    co_return visual;
}

}  // namespace

Task<ItemPresentationData> GetVisualAsync(RewardItem reward, Sprite fallbackSprite) {
    const auto resolving = std::visit([](const auto& item) { return ResolveVisual(item); }, reward);
    ItemPresentationData visual = co_await resolving;
    if (visual) co_return visual;
    const std::string identifier = Log::OneLine(IdentifierOf(reward));
    Expect(fallbackSprite, "No visual could be resolved for reward '{}'.", identifier);
    Log::Error("[RewardReceiver] No visual could be resolved for '{}'. Presenting the configured fallback sprite.",
               identifier);
    visual.sprite = fallbackSprite;
    co_return visual;
}

}  // namespace dezaz::meta::rewards
