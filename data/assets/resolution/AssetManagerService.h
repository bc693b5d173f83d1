#pragma once

#include "data/assets/resolution/AssetLoader.h"
#include "foundation/locator/Service.h"

namespace dezaz::data {

namespace AssetSources {
inline constexpr std::string_view local = "local";
inline constexpr std::string_view online = "online";
}  // namespace AssetSources

// Turns the id of an avatar, sticker, hand, emote or other item into something to show.
class AssetManagerService : public foundation::Service {
public:
    // Fails for a source that was not registered.
    virtual AssetLoader& GetLoader(std::string_view source) = 0;
};

// The located service's loader of built-in assets:  LocalAssets().GetAssetOfType<AvatarAsset>(id)
AssetLoader& LocalAssets();

}  // namespace dezaz::data
