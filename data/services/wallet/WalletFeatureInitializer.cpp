#include "data/services/wallet/InventoryAssets.h"
#include "data/services/wallet/Wallet.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::data {

// The features that wait for the wallet stand below it in the layer tables.
class WalletFeatureInitializer final : public foundation::AbstractSingleServiceInstaller {
public:
    void Install() override {
        RegisterService(std::make_shared<InventoryWalletContainer>());
        RegisterService(std::make_shared<InventoryAssetContainer>());
        RegisterService(std::make_shared<WalletDataGetterRequestService>());
    }
};

REGISTER_INSTALLER(WalletFeatureInitializer)

}  // namespace dezaz::data
