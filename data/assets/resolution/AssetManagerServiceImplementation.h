/*
 * Keeps one loader for each source name, fixed at construction, and an installer that supplies
 * them. The keys are views that own no text, so a name must outlive the service, as the
 * AssetSources constants do.
 */
#pragma once

#include <map>

#include "data/assets/resolution/AssetManagerService.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::data {

class AssetManagerServiceImplementation final : public Object, public AssetManagerService {
public:
    using Loaders = std::map<std::string_view, std::shared_ptr<AssetLoader>>;

    explicit AssetManagerServiceImplementation(Loaders assetLoaders) : assetLoaders_(std::move(assetLoaders)) {}

    AssetLoader& GetLoader(std::string_view source) override;

private:
    Loaders assetLoaders_;
};

class AssetManagerServiceImplementation_Installer final : public foundation::AbstractSingleServiceInstaller {
public:
    void Install() override;
};

}  // namespace dezaz::data
