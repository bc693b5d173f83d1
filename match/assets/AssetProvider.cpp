/*
 * Loads all the containers first and then initializes each, so lookups by type find them ready.
 */
#include "match/assets/AssetProvider.h"

#include "engine/templates/Resources.h"

namespace dezaz::match {

AssetProvider::AssetProvider() : unityAssetContainers_(Resources::LoadAll<data::UnityAssetContainer>("MatchAssets")) {
    for (const auto& container : unityAssetContainers_) container->Initialize();
}

}  // namespace dezaz::match
