#pragma once

#include <string>
#include <vector>

#include "foundation/locator/Service.h"

namespace dezaz::data {

struct UserWalletDto;

// Not the numbers of the backend's "type", beyond the first three.
enum class AssetType { None, Avatar, Sticker, Frame, BackGround, NamePlate, TableItem, Decorative };

// A cosmetic that the player owns.
struct AssetImplementation {
    int id = 0;
    std::string name;
    std::string imageId;
    AssetType assetType = AssetType::None;
};

namespace AssetAdapter {
// Takes the avatars only.
std::vector<AssetImplementation> Convert(const UserWalletDto& owned);
}  // namespace AssetAdapter

class InventoryAssetInitializerService : public foundation::Service {
public:
    virtual void InitializeAssets(std::vector<AssetImplementation> assets) = 0;
};

class InventoryAssetAdderService : public foundation::Service {
public:
    // One whose id is held already, by an asset of any type, is ignored.
    virtual void AddAssetToInventory(AssetImplementation asset) = 0;
};

class InventoryAssetContainer final : public Object,
                                      public InventoryAssetInitializerService,
                                      public InventoryAssetAdderService {
public:
    void InitializeAssets(std::vector<AssetImplementation> assets) override { assets_ = std::move(assets); }
    void AddAssetToInventory(AssetImplementation asset) override;
    const std::vector<AssetImplementation>& Assets() const { return assets_; }

private:
    std::vector<AssetImplementation> assets_;
};

}  // namespace dezaz::data
