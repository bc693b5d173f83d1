/*
 * Turns the address or name of a player's decoration into something that can be drawn, with a
 * default for whatever cannot be had. Addresses go through GetImageAsset, which keeps successful
 * downloads for the life of the container. Graves also accept a plain name, which is loaded from
 * the built-in resources. Both are coroutines that use the container's members, so the container
 * must outlive their tasks.
 */
#include "match/assets/CosmeticAssets.h"

#include "data/assets/images/ImageLoadManager.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/graphics/animation/SkeletonData.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::match {
namespace {

bool IsHttpUrl(std::string_view value) {
    const std::string lowered = ToLower(value);
    return lowered.starts_with("http://") || lowered.starts_with("https://");
}

// The name comes from another player's data and becomes part of a path.
bool IsPlainName(std::string_view name) {
    // The parameter is unsigned because std::isalnum is undefined for negative values, which a
    // plain char can have.
    const auto isPlain = [](unsigned char each) { return std::isalnum(each) || each == '_' || each == '-'; };
    // all_of is true of an empty range, hence the separate test. "Cross" passes, while "../Cross"
    // fails at its first dot.
    return !name.empty() && std::ranges::all_of(name, isPlain);
}

}  // namespace

REFLECT(RemoteSpriteAssetContainer, Base(data::UnityAssetContainer), defaultSprite)
REFLECT(TableItemAssetContainer, Base(RemoteSpriteAssetContainer))
REFLECT(SpeakerItemAssetContainer, Base(RemoteSpriteAssetContainer))
REFLECT(DecorativeChairsAssetContainer, Base(RemoteSpriteAssetContainer))
REFLECT(AvatarFrameItemAssetContainer, Base(RemoteSpriteAssetContainer))
REFLECT(EliminatedItemAsset, Id, sprite, As(skeletonDataAsset, "skeleton"), As(animationName, "animation"))
REFLECT(EliminatedItemAssetContainer, Base(RemoteSpriteAssetContainer), resourcesSubDir, defaultEliminatedItemAsset)

Task<Sprite> RemoteSpriteAssetContainer::GetImageAsset(std::string imageUrl) {
    if (imageUrl.empty()) co_return defaultSprite;
    if (const auto cached = cachedSprites_.find(imageUrl); cached != cachedSprites_.end()) co_return cached->second;

    auto& images = foundation::ServiceLocator::Find<data::ImageLoadManager>();
    Sprite downloaded;
    // Any other kind of address leaves the sprite empty and so ends at the default below.
    if (IsHttpUrl(imageUrl)) downloaded = co_await images.TryDownloadImageFromURL(imageUrl);
    if (!downloaded) {
        Log::Warning("[RemoteSpriteAssetContainer] A decoration could not be had; its default is shown.");
        co_return defaultSprite;
    }
    // Only a success is stored, which is why a failure is tried again. If two requests for one
    // address overlap, the later picture replaces the earlier.
    co_return cachedSprites_[imageUrl] = downloaded;
}

Task<EliminatedItemAsset> EliminatedItemAssetContainer::GetAsset(std::string identifier) {
    if (IsHttpUrl(identifier)) {
        EliminatedItemAsset grave;
        // The id remains the address even when the picture turns out to be the default.
        grave.Id = identifier;
        grave.sprite = co_await GetImageAsset(identifier);
        co_return grave;
    }
    if (!IsPlainName(identifier)) co_return defaultEliminatedItemAsset;
    // With the initial folder, "Cross" is loaded from "EliminatedAssets/Cross".
    const auto builtIn = Resources::Load<EliminatedItemAsset>(resourcesSubDir + "/" + identifier);
    co_return builtIn ? *builtIn : defaultEliminatedItemAsset;
}

}  // namespace dezaz::match
