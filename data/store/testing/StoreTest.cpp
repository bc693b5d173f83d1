/*
 * Initialises the service locator, runs the installer registered under the given name, and returns
 * the DataManager that it put there.
 */
#include "data/store/testing/StoreTest.h"

#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::data {

DataManager& InstallDataManager() {
    foundation::ServiceLocator::Init();
    foundation::InstallerRegistration::Create("DataManager_ServiceInstaller")->Install();
    return foundation::ServiceLocator::Find<DataManager>();
}

}  // namespace dezaz::data
