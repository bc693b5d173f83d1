/*
 * Builds the two asset loaders, registers the service that hands them out by source name, and
 * gives local callers a shortcut to theirs. The installer must have run before a loader is asked
 * for.
 */
#include "data/assets/resolution/AssetManagerServiceImplementation.h"

#include "data/assets/online/OnlineAssetLoader.h"
#include "data/assets/resolution/LocalAssetLoader.h"

namespace dezaz::data {

REGISTER_INSTALLER(AssetManagerServiceImplementation_Installer)

void AssetManagerServiceImplementation_Installer::Install() {
    // The empty root makes the loader search all resources for stored records.
    auto local = std::make_shared<LocalAssetLoader>("", DynamicAssetMapper::CreateWithAllConverters());
    auto online = std::make_shared<OnlineAssetLoader>(std::make_shared<OnlineAssetCatalogImplementation>(),
                                                      std::make_shared<FilePersistentAssetStore>("AssetCache"),
                                                      OnlineAssetAssembler());
    RegisterService(std::make_shared<AssetManagerServiceImplementation>(
        AssetManagerServiceImplementation::Loaders{{AssetSources::local, local}, {AssetSources::online, online}}));
}

AssetLoader& AssetManagerServiceImplementation::GetLoader(std::string_view source) {
    const auto loader = assetLoaders_.find(source);
    Expect(loader != assetLoaders_.end(), "No asset loader is registered for the source \"{}\"", source);
    // The service's map shares ownership of the loader, so callers must not keep the reference
    // beyond the service's life.
    return *loader->second;
}

AssetLoader& LocalAssets() {
    return foundation::ServiceLocator::Find<AssetManagerService>().GetLoader(AssetSources::local);
}

}  // namespace dezaz::data
