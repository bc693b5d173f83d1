/*
 * Adapts the application's local assets, its resources and its image service to the small types
 * that the match draws. Stickers and emotes are gathered in Initialize, which has to run before
 * their lookups can find anything. Hands and avatars are looked up on demand and fall back to the
 * asset called "Default", and hands are also cached. Shop items come from the container's own
 * data, and the pictures of sponsors and currencies are downloaded at each request.
 */
#include "match/assets/SharedAssets.h"

#include "data/assets/images/ImageLoadManager.h"
#include "data/assets/resolution/AssetManagerService.h"
#include "data/assets/resolution/StickerAsset.h"
#include "data/items/EmotePresentationConfig.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::match {
namespace {

constexpr const char* defaultCosmeticId = "Default";

// Null only when neither the id nor the default exists as an asset of this type, so callers still
// have to check.
template <class Asset>
std::shared_ptr<Asset> BuiltInOrDefault(const std::string& id) {
    auto asset = data::LocalAssets().GetAssetOfType<Asset>(id);
    return asset ? asset : data::LocalAssets().GetAssetOfType<Asset>(defaultCosmeticId);
}

StickerAsset MapSticker(const data::StickerAsset& sticker) {
    StickerAsset mapped{.id = sticker.assetId};
    // The two casts are independent: a sticker that is neither kind keeps only its id.
    if (const auto* still = dynamic_cast<const data::SpriteAsset*>(&sticker)) mapped.sprite = still->sprite;
    if (const auto* figure = dynamic_cast<const data::SpineAsset*>(&sticker)) {
        mapped.skeletonData = figure->skeletonDataAsset;
        mapped.animationState = figure->startingAnimation;
    }
    return mapped;
}

// Takes the address by value, so that the coroutine has its own copy while it waits.
Task<Sprite> DownloadedPicture(std::string imageUrl) {
    // An empty address gives an empty sprite without asking the image service.
    if (imageUrl.empty()) co_return Sprite();
    co_return co_await foundation::ServiceLocator::Find<data::ImageLoadManager>().TryDownloadImageFromURL(imageUrl);
}

}  // namespace

REFLECT(StickerAssetContainer, Base(data::UnityAssetContainer))
REFLECT(HandItemAssetContainer, Base(data::UnityAssetContainer))
REFLECT(AvatarIconAssetContainer, Base(data::UnityAssetContainer))
REFLECT(EmoteAssetContainer, Base(data::UnityAssetContainer), resourceFolderPath)
REFLECT(ShopItemPresentationConfig, Required(shopItemName), shopItemIcon, hitSfx)
REFLECT(ShopItemAssetContainer, Base(data::UnityAssetContainer), shopItemPresentationConfigs)
REFLECT(SponsorshipAssetContainer, Base(data::UnityAssetContainer))
REFLECT(CurrencyIconAssetContainer, Base(data::UnityAssetContainer))

void StickerAssetContainer::Initialize() {
    // A second call rebuilds the list instead of doubling it. Pointers from an earlier GetAsset
    // are invalid after that.
    stickerAssets_.clear();
    for (const auto& sticker : data::LocalAssets().GetAllAssetsOfType<data::StickerAsset>()) {
        if (sticker->isActive && !sticker->isDefaultAsset) stickerAssets_.push_back(MapSticker(*sticker));
    }
}

// Unlike the names of emotes and shop items, the id must match in case.
const StickerAsset* StickerAssetContainer::GetAsset(std::string_view id) const {
    const auto found = std::ranges::find(stickerAssets_, id, &StickerAsset::id);
    return found == stickerAssets_.end() ? nullptr : &*found;
}

std::optional<data::HandViewModel> HandItemAsset::GetModel(data::HandGesture gesture) const {
    // No hand and a hand without an animation for this gesture both end as nullopt, so a model
    // always has an animation name.
    const auto animation = handAsset ? handAsset->GetAnimationName(gesture) : std::nullopt;
    if (!animation) return std::nullopt;
    return data::HandViewModel{gesture, handAsset->sprite, handAsset->skeletonDataAsset, *animation,
                               handAsset->spineMaterial};
}

HandItemAsset HandItemAssetContainer::GetAsset(const std::string& id) {
    // One search both finds the entry and makes room for a new one, which is null until it is
    // filled below.
    const auto [entry, isNew] = cache_.try_emplace(id);
    if (isNew) {
        entry->second = BuiltInOrDefault<data::HandAsset>(id);
        // A null result stays in the cache, so an id is searched for and reported only once.
        if (!entry->second) Log::Error("cant find hand asset for identifier {}", id);
    }
    // Carries the id that was asked for, even when the hand is the default one.
    return {id, entry->second};
}

AvatarIconAsset AvatarIconAssetContainer::GetAsset(const std::string& id) const {
    const auto avatar = BuiltInOrDefault<data::AvatarAsset>(id);
    // If even the default is missing, the icon, the figure and the animation are all empty.
    return avatar ? AvatarIconAsset{avatar->sprite, avatar->fullbody, avatar->startingAnimation} : AvatarIconAsset{};
}

void EmoteAssetContainer::Initialize() {
    // Reads resourceFolderPath, which must therefore be set before this call.
    emotePresentationConfigs_ = Resources::LoadAll<data::SpineEmotePresentationConfig>(resourceFolderPath);
}

std::shared_ptr<const data::SpineEmotePresentationConfig> EmoteAssetContainer::GetAsset(
    std::string_view emoteName) const {
    for (const auto& config : emotePresentationConfigs_) {
        // The first match wins. The caller shares ownership, so the configuration outlives a
        // reload of the list.
        if (EqualsIgnoringCase(config->emoteName, emoteName)) return config;
    }
    return nullptr;
}

const ShopItemPresentationConfig* ShopItemAssetContainer::GetAsset(std::string_view shopItemName) const {
    for (const ShopItemPresentationConfig& config : shopItemPresentationConfigs) {
        // Points into the container's list and holds only while that list is unchanged.
        if (EqualsIgnoringCase(config.shopItemName, shopItemName)) return &config;
    }
    return nullptr;
}

Task<Sprite> SponsorshipAssetContainer::GetAsset(const std::string& imageUrl) const {
    // Not a coroutine itself: the address is copied into the task, so the caller's string need not
    // outlive this call.
    return DownloadedPicture(imageUrl);
}

Task<Sprite> CurrencyIconAssetContainer::GetAsset(const std::string& imageUrl) const {
    return DownloadedPicture(imageUrl);
}

}  // namespace dezaz::match
