/*
 * Installs the data store and, after it, the repository of authentication methods.
 */
#include "data/store/DataFieldsUtility.h"
#include "data/store/DataManager.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/account/AuthenticationMethodRepositoryService.h"

namespace dezaz::data {

class DataManager_ServiceInstaller final : public foundation::AbstractSingleServiceInstaller {
public:
    void Install() override {
        const auto dataManager = std::make_shared<DataManager>();
        // The fields go in before the manager is registered, so whoever locates it finds them all
        // there.
        DataFieldsUtility::RegisterDataFields(*dataManager);
        RegisterService(dataManager);
        RegisterService(std::make_shared<server::AuthenticationMethodRepositoryService>());
    }
};

REGISTER_INSTALLER(DataManager_ServiceInstaller)

}  // namespace dezaz::data
