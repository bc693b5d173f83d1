#pragma once

#include <map>

#include "data/assets/records/HandViewModel.h"
#include "data/views/UnityAssetContainer.h"
#include "engine/async/Task.h"

namespace dezaz::data {
struct SpineEmotePresentationConfig;
}

// What the match shares with the rest of the application: the built-in cosmetics and the image service.
namespace dezaz::match {

// A figure if it has one, else a picture.
struct StickerAsset {
    std::string id;
    Sprite sprite;
    std::shared_ptr<const SkeletonData> skeletonData;
    std::string animationState;
};

// The stickers that were active when the scene began, less the default one.
class StickerAssetContainer final : public data::UnityAssetContainer {
public:
    void Initialize() override;
    // Null when there is none.
    const StickerAsset* GetAsset(std::string_view id) const;
    const std::vector<StickerAsset>& GetAllStickerAssets() const { return stickerAssets_; }

private:
    std::vector<StickerAsset> stickerAssets_;
};

struct HandItemAsset {
    std::optional<data::HandViewModel> GetModel(data::HandGesture gesture) const;

    std::string id;
    std::shared_ptr<const data::HandAsset> handAsset;
};

class HandItemAssetContainer final : public data::UnityAssetContainer {
public:
    // An unknown hand gives the default one.
    HandItemAsset GetAsset(const std::string& id);

private:
    std::map<std::string, std::shared_ptr<const data::HandAsset>> cache_;
};

struct AvatarIconAsset {
    Sprite icon;
    std::shared_ptr<const SkeletonData> skeletonDataAsset;
    std::string skeletonDataAnimation;
};

struct AvatarIconAssetContainer final : data::UnityAssetContainer {
    // An unknown id gives the default avatar.
    AvatarIconAsset GetAsset(const std::string& id) const;
};

class EmoteAssetContainer final : public data::UnityAssetContainer {
public:
    void Initialize() override;
    // The name's case does not count. Null when there is none.
    std::shared_ptr<const data::SpineEmotePresentationConfig> GetAsset(std::string_view emoteName) const;

    std::string resourceFolderPath;

private:
    std::vector<std::shared_ptr<data::SpineEmotePresentationConfig>> emotePresentationConfigs_;
};

struct ShopItemPresentationConfig {
    std::string shopItemName;
    Sprite shopItemIcon;
    AudioClip hitSfx;
};

struct ShopItemAssetContainer final : data::UnityAssetContainer {
    // The name's case does not count. Null when there is none.
    const ShopItemPresentationConfig* GetAsset(std::string_view shopItemName) const;

    std::vector<ShopItemPresentationConfig> shopItemPresentationConfigs;
};

// Both always end; the sprite is absent when the picture cannot be had.
struct SponsorshipAssetContainer final : data::UnityAssetContainer {
    Task<Sprite> GetAsset(const std::string& imageUrl) const;
};

struct CurrencyIconAssetContainer final : data::UnityAssetContainer {
    // Of the result's currencies only that of the season has an address.
    Task<Sprite> GetAsset(const std::string& imageUrl) const;
};

}  // namespace dezaz::match
