/*
 * Shows an item as a still picture or as a moving figure. Show first puts up the default picture
 * of the kind, then tries the built-in assets, and starts a download only if these have nothing.
 * The default therefore stays while a download runs and when no image is found. ShowAvatar is a
 * separate way in that uses the figure alone.
 */
#include "shop/inventory/views/ItemVisualView.h"

#include "data/assets/images/ImageLoadManager.h"
#include "data/assets/images/ImageUrlBySlugProvider.h"
#include "data/assets/resolution/AssetLoader.h"
#include "data/assets/resolution/AssetManagerService.h"
#include "data/assets/resolution/Assets.h"
#include "data/assets/resolution/StickerAsset.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::shop {

REFLECT(ItemVisualView, picture, figure)

void ItemVisualView::Show(InventoryKind kind, const std::string& slug, Motion motion) {
    // Indexed by the distance from Sticker, so the kinds must stay four in a row from there, in
    // this order.
    constexpr const char* defaults[] = {"stickers/Default", "icons/coupon", "icons/package", "icons/package"};
    // Makes the downloads of earlier items stale.
    ++showing_;
    figure->Clear();
    picture->SetActive(true);
    picture->SetSprite(Sprite::Find(defaults[static_cast<int>(kind) - static_cast<int>(InventoryKind::Sticker)]));
    if (!ShowBuiltIn(kind, slug, motion)) Download(slug);
}

bool ItemVisualView::ShowBuiltIn(InventoryKind kind, const std::string& slug, Motion motion) {
    const auto animate = [&](const SkeletonDataAsset& skeleton, const std::string& animation) {
        // Figure and picture take turns: an animation hides the picture that Show has just put up.
        picture->SetActive(false);
        figure->SetSkeleton(skeleton);
        motion == Motion::Playing ? figure->Play(animation) : figure->ShowFirstFrame(animation);
        return true;
    };
    const auto paint = [this](const auto& asset) {
        // A missing asset leaves the default in place and returns false, which sends Show on to
        // the download.
        if (asset) picture->SetSprite(asset->sprite);
        return asset != nullptr;
    };
    data::AssetLoader& assets = data::LocalAssets();
    // For example, "Cake" looks for "cake_emote_coupon".
    if (kind == InventoryKind::Coupon)
        return paint(assets.GetAssetOfType<data::SpriteAsset>(ToLower(slug) + "_emote_coupon"));
    if (kind == InventoryKind::Sticker) {
        // A moving sticker is preferred to a still one with the same slug.
        const auto moving = assets.GetAssetOfType<data::StickerSpineAsset>(slug);
        return moving ? animate(moving->skeletonDataAsset, moving->startingAnimation)
                      : paint(assets.GetAssetOfType<data::StickerSpriteAsset>(slug));
    }
    constexpr std::string_view handPrefix = "hand_";
    // "hand_x" looks for the hand "x". A slug without the prefix gives null, which paint turns
    // into false.
    const auto hand =
        slug.starts_with(handPrefix) ? assets.GetAssetOfType<data::HandAsset>(slug.substr(handPrefix.size())) : nullptr;
    // Also guards the front() below, which needs at least one gesture.
    if (!hand || !hand->skeletonDataAsset || hand->gestures.empty()) return paint(hand);
    return animate(hand->skeletonDataAsset,
                   hand->GetAnimationName(data::HandGesture::Like).value_or(hand->gestures.front().animationName));
}

void ItemVisualView::Download(const std::string& slug) {
    const std::string url = data::ImageUrlBySlugProvider::TryGetImageUrl(slug).value_or("");
    // An empty or relative address ends here, and the default stays.
    if (!url.starts_with("http://") && !url.starts_with("https://")) return;
    foundation::ServiceLocator::Find<data::ImageLoadManager>().SetImage(
        url, Bind(this, [this, showing = showing_](const Texture& texture) {
            // A texture asked for at count 4 is dropped once the count is 5.
            if (showing == showing_) picture->SetSprite(Sprite(texture));
        }));
}

// Has neither default nor download: without a full-body asset it just hides the picture.
void ItemVisualView::ShowAvatar(const std::string& avatarId) {
    const auto avatar = data::LocalAssets().GetAssetOfType<data::AvatarAsset>(avatarId);
    picture->SetActive(false);
    if (!avatar || !avatar->fullbody) return;
    figure->SetSkeleton(avatar->fullbody);
    figure->Play(avatar->startingAnimation);
}

}  // namespace dezaz::shop
