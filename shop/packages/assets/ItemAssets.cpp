/*
 * Finds the picture and the animation of a shop item among the assets on the device. Both public
 * lookups choose by the item's kind and then search by its slug, or by its identifier for a
 * virtual currency. A picture mostly falls back to a default, while a missing animation is
 * returned as an empty value, so callers have to be ready for none.
 */
#include "shop/packages/assets/ItemAssets.h"

#include "data/assets/resolution/AssetLoader.h"
#include "data/assets/resolution/AssetManagerService.h"
#include "data/assets/resolution/StickerAsset.h"
#include "data/items/EmotePresentationConfigRepository.h"
#include "data/services/wallet/CurrenciesImageConfig.h"

namespace dezaz::shop::packages {
namespace {

using Animation = std::optional<data::share_assets::SpineAsset>;

template <class Asset>
std::shared_ptr<Asset> AssetOrDefault(const std::string& slug) {
    const auto asset = data::LocalAssets().GetAssetOfType<Asset>(slug);
    // The default can be missing as well, so the result may be null and callers have to check it.
    return asset ? asset : data::LocalAssets().GetAssetOfType<Asset>("Default");
}

Sprite SpriteOf(const std::shared_ptr<data::SpriteAsset>& asset) {
    return asset ? asset->sprite : Sprite();
}

Sprite CouponPicture(const std::string& emoteName) {
    const auto emote = data::EmoteConfigs()->FindEmotePresentationConfig(emoteName);
    // Covers both an unknown emote and a known one without an icon.
    return emote && emote->emoteIcon ? emote->emoteIcon : data::EmoteConfigs()->GetDefaultSprite();
}

Animation AvatarAnimation(const std::string& slug) {
    const auto avatar = AssetOrDefault<data::AvatarAsset>(slug);
    if (!avatar || !avatar->fullbody) return {};
    // The slug is the one asked for, even when the art behind it is the default avatar's.
    return {{slug, avatar->fullbody, avatar->startingAnimation, avatar->spineMaterial}};
}

Animation StickerAnimation(const std::string& slug) {
    // No default here, unlike the sticker's picture: an unknown sticker has a picture but no
    // animation.
    const auto sticker = data::LocalAssets().GetAssetOfType<data::StickerSpineAsset>(slug);
    if (!sticker) return {};
    return {{slug, sticker->skeletonDataAsset, sticker->startingAnimation, sticker->spineMaterial}};
}

Animation HandAnimation(const std::string& slug) {
    const auto hand = data::LocalAssets().GetAssetOfType<data::HandAsset>(slug);
    // The check for gestures is needed even for a hand that has a Like, because the argument of
    // value_or is evaluated in any case and reads gestures[0].
    if (!hand || !hand->skeletonDataAsset || hand->gestures.empty()) return {};
    const std::string gesture =
        hand->GetAnimationName(data::HandGesture::Like).value_or(hand->gestures[0].animationName);
    return {{slug, hand->skeletonDataAsset, gesture, hand->spineMaterial}};
}

Animation CouponAnimation(const std::string& emoteName) {
    // The cast gives null both for an unknown emote and for one that is not a Spine emote, so one
    // check covers the two.
    const auto emote = std::dynamic_pointer_cast<const data::SpineEmotePresentationConfig>(
        data::EmoteConfigs()->FindEmotePresentationConfig(emoteName));
    if (!emote || !emote->hasHitAnimation) return {};
    return {{emoteName, emote->skeletonDataAsset, emote->hitAnimationName}};
}

}  // namespace

Sprite AvatarPicture(const std::string& slug) {
    return SpriteOf(AssetOrDefault<data::AvatarAsset>(slug));
}

Sprite LocalPictureOf(const ShopPackageItem& item) {
    switch (item.kind) {
        case ItemKind::Avatar: return AvatarPicture(item.slug);
        case ItemKind::Sticker: return SpriteOf(AssetOrDefault<data::StickerSpriteAsset>(item.slug));
        case ItemKind::CouponCurrency: return CouponPicture(item.slug);
        case ItemKind::VirtualCurrency: return data::CurrencySprite(item.identifier);
        // Decorative chairs end up here too: they have an animation below but only the general
        // package icon as a picture.
        default: return Sprite::Find("icons/package");
    }
}

Animation LocalAnimationOf(const ShopPackageItem& item) {
    switch (item.kind) {
        case ItemKind::Avatar: return AvatarAnimation(item.slug);
        case ItemKind::Sticker: return StickerAnimation(item.slug);
        case ItemKind::DecorativeChair: return HandAnimation(item.slug);
        case ItemKind::CouponCurrency: return CouponAnimation(item.slug);
        // Virtual currencies are among these, so they have a picture and no animation.
        default: return {};
    }
}

}  // namespace dezaz::shop::packages
