#pragma once

#include "data/assets/online/OnlineAssetAssembler.h"
#include "data/assets/online/OnlineAssetCatalog.h"
#include "data/assets/online/PersistentAssetStore.h"
#include "data/assets/resolution/AssetLoader.h"

namespace dezaz::data {

// Assets that are downloaded once and then kept. Only GetAssetAsync downloads; the rest answers from the store.
// A stored payload that turns out to be broken is removed, so that it is fetched again.
class OnlineAssetLoader final : public Object, public AssetLoader {
public:
    OnlineAssetLoader(std::shared_ptr<OnlineAssetCatalog> catalog, std::shared_ptr<PersistentAssetStore> store,
                      OnlineAssetAssembler assembler)
        : catalog_(std::move(catalog)), store_(std::move(store)), assembler_(assembler) {}

    // Fails when the asset is not in the store.
    std::shared_ptr<BaseAsset> GetAsset(const std::string& id) override;
    // A NullAsset when there is no link or the download fails. The task fails when what arrives is broken.
    Task<std::shared_ptr<BaseAsset>> GetAssetAsync(std::string id) override;

    OnlineAssetCatalog& Catalog() const { return *catalog_; }

private:
    std::shared_ptr<BaseAsset> Find(const std::string& id, const AssetKind&) override { return FindStored(id); }
    std::vector<std::shared_ptr<BaseAsset>> FindAll(const AssetKind&) override { return {}; }

    std::shared_ptr<BaseAsset> FindStored(const std::string& id);

    std::shared_ptr<OnlineAssetCatalog> catalog_;
    std::shared_ptr<PersistentAssetStore> store_;
    OnlineAssetAssembler assembler_;
};

}  // namespace dezaz::data
