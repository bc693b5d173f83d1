/*
 * Keeps a table from installer names to the functions that make them, and carries out the
 * installers' calls to the ServiceLocator. Static InstallerRegistration objects fill the table at
 * startup; Create then looks a name up.
 */
#include "foundation/locator/AbstractSingleServiceInstaller.h"

#include <map>

#include "engine/base/Log.h"
#include "engine/reflect/TypeInfo.h"

namespace dezaz::foundation {
namespace {

std::map<std::string_view, InstallerRegistration::Factory>& InstallerFactories() {
    // Built on first use, so a registration in another .cpp may run before this file's statics.
    // The keys are views, so the names must outlive the map, as the macro's literals do.
    static std::map<std::string_view, InstallerRegistration::Factory> factories;
    return factories;
}

}  // namespace

void AbstractSingleServiceInstaller::RegisterAndLog(std::shared_ptr<Object> service) {
    // The locator refuses services before its Init.
    if (!ServiceLocator::IsInited()) {
        Log::Info("Service locator was not inited. Will init now.");
        ServiceLocator::Init();
    }
    ServiceLocator::Register(service);
    Log::Trace("[ServiceInstallers]: Installed service: [{}]", TypeOf(*service).Name());
}

void AbstractSingleServiceInstaller::Uninstall(const Object* service) {
    if (!service) return Log::Error("Service locator didn't find the requested service.");
    ServiceLocator::UnRegister(service);
}

InstallerRegistration::InstallerRegistration(std::string_view name, Factory factory) {
    // A name registered again replaces the earlier factory.
    InstallerFactories()[name] = factory;
}

std::unique_ptr<AbstractSingleServiceInstaller> InstallerRegistration::Create(std::string_view name) {
    const auto found = InstallerFactories().find(name);
    return found == InstallerFactories().end() ? nullptr : found->second();
}

std::vector<std::string_view> InstallerRegistration::Names() {
    std::vector<std::string_view> names;
    for (const auto& [name, factory] : InstallerFactories()) names.push_back(name);
    return names;
}

}  // namespace dezaz::foundation
