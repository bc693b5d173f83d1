#pragma once

#include <span>
#include <string_view>

#include "engine/base/Action.h"
#include "foundation/locator/Service.h"

namespace dezaz {
class Template;
}

namespace dezaz::foundation {

struct LayerManagerConfig;
struct UnityConfigurationMaster;
enum class InstallerType;

// A layer installs its services while it is constructed; LayerTables.h says which. A failing installer stops the
// set-up.
class BaseLayerManager : public Object, public Service {
public:
    // Copies a template to where it survives scene changes.
    using Instantiator = Callback<const Template&>;

    static void Install(std::span<const std::string_view> installers);

protected:
    static void Install(std::string_view installer, std::shared_ptr<const Object> configuration);
    // Creates the scene objects of the list, and runs the installer for each entry of the given type.
    static void InstallFeatures(const LayerManagerConfig& config, const Instantiator& instantiatorMethod,
                                InstallerType type, std::string_view installer);
};

class CoreLayerManager final : public BaseLayerManager {
public:
    CoreLayerManager(const LayerManagerConfig& config, const Instantiator& instantiatorMethod);
};

class GlobalManager final : public BaseLayerManager {
public:
    GlobalManager();
};

class LayerOneManager final : public BaseLayerManager {
public:
    LayerOneManager(const LayerManagerConfig& config, const Instantiator& instantiatorMethod);
};

class LayerTwoManager final : public BaseLayerManager {
public:
    explicit LayerTwoManager(const UnityConfigurationMaster& configurationMaster);
};

class LayerThreeManager final : public BaseLayerManager {
public:
    LayerThreeManager();
};

}  // namespace dezaz::foundation
