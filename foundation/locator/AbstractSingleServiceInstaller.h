#pragma once

#include <string_view>

#include "foundation/locator/ServiceLocator.h"

namespace dezaz::foundation {

// Builds one service, sometimes two, and registers it. The layer tables in foundation/app/LayerTables.h name the
// installers; a class answers to its row by REGISTER_INSTALLER, so the root includes no feature's header.
class AbstractSingleServiceInstaller {
public:
    virtual ~AbstractSingleServiceInstaller() = default;
    virtual void Install() = 0;

    void SetConfiguration(std::shared_ptr<const Object> configuration) { configuration_ = std::move(configuration); }

protected:
    template <class T>
    T& RegisterService(std::shared_ptr<T> service) {
        RegisterAndLog(service);
        return *service;
    }
    template <class T>
    void Uninstall() {
        Uninstall(AsObject(ServiceLocator::TryFind<T>()));
    }
    // The feature entry or asset that the layer hands to this installer; null when it is not a T.
    template <class T>
    std::shared_ptr<const T> Configuration() const {
        return std::dynamic_pointer_cast<const T>(configuration_);
    }

private:
    static void RegisterAndLog(std::shared_ptr<Object> service);
    static void Uninstall(const Object* service);

    std::shared_ptr<const Object> configuration_;
};

// For a service whose constructor does all there is to do.
template <class T>
class PlainServiceInstaller : public AbstractSingleServiceInstaller {
public:
    void Install() override { RegisterService(std::make_shared<T>()); }
};

struct InstallerRegistration {
    using Factory = std::unique_ptr<AbstractSingleServiceInstaller> (*)();
    InstallerRegistration(std::string_view name, Factory factory);

    // Null when no installer has that name.
    static std::unique_ptr<AbstractSingleServiceInstaller> Create(std::string_view name);
    static std::vector<std::string_view> Names();
};

}  // namespace dezaz::foundation

// Either of these, once, in the service's .cpp:
//   REGISTER_INSTALLER(DataManager_ServiceInstaller)
//   PLAIN_INSTALLER(LoadingOverlay_ServiceInstaller, LoadingOverlay)
#define REGISTER_INSTALLER(Installer)                                                              \
    static const ::dezaz::foundation::InstallerRegistration registered##Installer(                 \
        #Installer, []() -> std::unique_ptr<::dezaz::foundation::AbstractSingleServiceInstaller> { \
            return std::make_unique<Installer>();                                                  \
        });
#define PLAIN_INSTALLER(Installer, ServiceClass)                                \
    using Installer = ::dezaz::foundation::PlainServiceInstaller<ServiceClass>; \
    REGISTER_INSTALLER(Installer)
