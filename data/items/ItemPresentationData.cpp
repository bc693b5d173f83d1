/*
 * Turns a currency, an asset or an id into the data for a small picture. An asset is sorted by its
 * type: avatars and hands are looked up among the local assets and stickers in the inventory's
 * container, while table items and other decoratives just pass their address on for download.
 * Coupons have a repository of their own.
 */
#include "data/items/ItemPresentationData.h"

#include "data/assets/resolution/AssetManagerService.h"
#include "data/assets/resolution/StickerAsset.h"
#include "data/items/SpriteRepository.h"
#include "data/services/wallet/Currencies.h"
#include "data/services/wallet/CurrenciesImageConfig.h"
#include "data/services/wallet/InventoryAssets.h"
#include "data/services/wallet/InventoryStickerContainer.h"
#include "engine/base/Strings.h"

namespace dezaz::data {

ItemPresentationData ItemPresentationData::Of(const CurrencyImplementation& currency) {
    return {.sprite = CurrencySprite(currency.GetName())};
}

ItemPresentationData ItemPresentationData::Of(const AssetImplementation& asset) {
    switch (asset.assetType) {
        case AssetType::Avatar: return OfAvatar(asset.imageId);
        case AssetType::Sticker: return OfSticker(asset.imageId);
        // An image id such as "wave" goes to OfHand, while one with "://" in it falls through to
        // the download.
        case AssetType::Decorative:
            // Hands are built in, and have their id in the place of an address.
            if (!Contains(asset.imageId, "://")) return OfHand(asset.imageId);
            [[fallthrough]];
        case AssetType::TableItem: return {.imageUrl = asset.imageId};
        // Other types give an empty picture, which tests as false.
        default: return {};
    }
}

ItemPresentationData ItemPresentationData::OfAvatar(const std::string& id) {
    const auto avatar = LocalAssets().GetAssetOfType<AvatarAsset>(id);
    return {.sprite = avatar ? avatar->sprite : Sprite()};
}

ItemPresentationData ItemPresentationData::OfSticker(const std::string& id) {
    const auto sticker = InventoryStickerContainer().GetSticker(id);
    // A missing sticker needs no check of its own: a cast of null gives null, so both casts fail
    // and the result is an empty sprite.
    if (const auto* animated = dynamic_cast<const StickerSpineAsset*>(sticker.get()))
        return {.skeleton = animated->skeletonDataAsset, .animation = animated->startingAnimation};
    const auto* still = dynamic_cast<const StickerSpriteAsset*>(sticker.get());
    return {.sprite = still ? still->sprite : Sprite()};
}

ItemPresentationData ItemPresentationData::OfHand(const std::string& id) {
    const auto hand = LocalAssets().GetAssetOfType<HandAsset>(id);
    if (!hand) return {};
    // A hand without a skeleton is shown as a still picture.
    if (!hand->skeletonDataAsset) return {.sprite = hand->sprite};
    std::string animation = hand->GetAnimationName(HandGesture::Like).value_or("");
    // Like is preferred, then the first gesture in the list. With no gestures at all the name
    // stays empty, and the skeleton is given without an animation.
    if (animation.empty() && !hand->gestures.empty()) animation = hand->gestures.front().animationName;
    return {.skeleton = hand->skeletonDataAsset, .animation = animation, .material = hand->spineMaterial};
}

ItemPresentationData ItemPresentationData::OfCoupon(const std::string& imageId) {
    const auto coupons = SpriteRepository::OfCoupons();
    const auto id = ParseInt(imageId);
    // The default serves only text that is not a number; an unknown number is left to
    // GetSpriteById.
    return {.sprite = id ? coupons->GetSpriteById(*id) : coupons->defaultCouponSprite};
}

}  // namespace dezaz::data
