/*
 * Builds the client's services layer by layer: constructing a manager runs the installers that its
 * table names, in table order. Every path ends in the Install overload that takes a single name,
 * which creates the installer, hands it a configuration or null, and runs it. The order in which
 * the managers are constructed matters as much as the order of the rows, since an installer can
 * look up only what was installed before it.
 */
#include "foundation/app/LayerManagers.h"

#include "engine/reflect/TypeInfo.h"
#include "foundation/app/LayerManagerConfig.h"
#include "foundation/app/LayerTables.h"
#include "foundation/app/UnityConfigurationManager.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::foundation {
namespace {

// A later match replaces an earlier one, so of two adapters in the list the second is returned;
// with none the result is null.
std::shared_ptr<const Object> OutcomeKeysIn(const UnityConfigurationMaster& master) {
    std::shared_ptr<const Object> last;
    for (const auto& asset : master.scriptableConfigurers) {
        if (TypeOf(*asset).Name() == "OutcomeTypeKeyConfigAdapter") last = asset;
    }
    return last;
}

}  // namespace

void BaseLayerManager::Install(std::span<const std::string_view> installers) {
    for (const std::string_view name : installers) Install(name);
}

void BaseLayerManager::Install(std::string_view name, std::shared_ptr<const Object> configuration) {
    const auto installer = InstallerRegistration::Create(name);
    // Stops at an unknown name; the rows before it have been installed by then and stay so.
    Expect(installer, "There is no installer {}", name);
    installer->SetConfiguration(std::move(configuration));
    installer->Install();
}

void BaseLayerManager::InstallFeatures(const LayerManagerConfig& config, const Instantiator& instantiatorMethod,
                                       InstallerType type, std::string_view installer) {
    for (const auto& feature : config.featuresWithConfig) {
        if (feature->installerType == type) Install(installer, feature);
        if (feature->installerType == InstallerType::SceneObject)
            instantiatorMethod(feature->entryPointPresenterPrefab);
    }
}

CoreLayerManager::CoreLayerManager(const LayerManagerConfig& config, const Instantiator& instantiatorMethod) {
    Install(layer_tables::core);
    InstallFeatures(config, instantiatorMethod, InstallerType::AssetManager, layer_tables::assetManager);
}

GlobalManager::GlobalManager() {
    Install(layer_tables::global);
}

LayerOneManager::LayerOneManager(const LayerManagerConfig& config, const Instantiator& instantiatorMethod) {
    Install(layer_tables::one);
    InstallFeatures(config, instantiatorMethod, InstallerType::SettingManager, layer_tables::settingsManager);
}

LayerTwoManager::LayerTwoManager(const UnityConfigurationMaster& configurationMaster) {
    for (const std::string_view name : layer_tables::two) {
        // The row is recognised by its text, so the table and xpRepository must spell it alike, or
        // the keys reach no installer.
        Install(name, name == layer_tables::xpRepository ? OutcomeKeysIn(configurationMaster) : nullptr);
    }
}

LayerThreeManager::LayerThreeManager() {
    Install(layer_tables::three);
    Install(layer_tables::featureData);
}

}  // namespace dezaz::foundation
