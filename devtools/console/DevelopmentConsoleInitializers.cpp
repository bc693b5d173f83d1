// The two ways to start the console: by the client's root, as configured, or by a scene that has no root.
#include "devtools/console/DevelopmentConsolePanel.h"
#include "engine/host/DevMode.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "foundation/app/ConfigurationManager.h"
#include "foundation/app/DevelopmentConsoleHook.h"

namespace dezaz::devtools {

// Starts the console for a client that has a root. Init lets the configuration fill isEnabled and
// optionDefinitionsToExclude, then makes the panel if the console is on. panel_ remembers that
// panel, so a repeated Init makes no second one.
class CofigurableDevelopmentConsoleInitilizer final : public foundation::DevelopmentConsoleHook {
public:
    void Init() override {
        auto& configurations = foundation::ServiceLocator::Find<foundation::ConfigurationManager>();
        // Not in the master's list, which a release reads too.
        configuration->RegisterSelf(configurations);
        // Runs DevelopmentConsoleConfiguration::Configure on this object, so isEnabled and the
        // excluded sets have their final values only after this line.
        configurations.Configure(*this);
        // A later Init reads the configuration again, but a panel that exists keeps the commands
        // it was given.
        if (!isEnabled || panel_) return;
        panel_ = Instantiate<DevelopmentConsolePanel>(this);
        panel_->Init(DevelopmentConsoleManager(optionDefinitionsToExclude));
    }

    // Without a panel, as when the console is off, this does nothing.
    void ToggleToolsPanel() override {
        if (panel_) panel_->Toggle();
    }

    std::shared_ptr<const foundation::ScriptableConfiguration> configuration;
    bool isEnabled = false;
    OptionSets optionDefinitionsToExclude;

private:
    Ref<DevelopmentConsolePanel> panel_;
};

struct DevelopmentConsoleConfiguration final : foundation::Configurer<CofigurableDevelopmentConsoleInitilizer> {
    void Configure(CofigurableDevelopmentConsoleInitilizer& entity) const override {
        // Dev mode can only add to the setting: false becomes true in dev mode, and true stays
        // true outside it.
        entity.isEnabled = isEnabled || IsDevMode();
        entity.optionDefinitionsToExclude = ExtractExcludedOptions(typeNameOfOptionsDefinitionsToExclude);
    }

    bool isEnabled = false;
    std::vector<std::string> typeNameOfOptionsDefinitionsToExclude;
};

struct DevelopmentConsoleInitializer final : Component {
    void OnCreated() override {
        // Neither isEnabled nor IsDevMode() is asked here: a scene that holds this component gets
        // its console.
        panel->Init(DevelopmentConsoleManager(ExtractExcludedOptions(typeNameOfOptionsDefinitionsToExclude)));
    }

    Ref<DevelopmentConsolePanel> panel;
    std::vector<std::string> typeNameOfOptionsDefinitionsToExclude;
};

REFLECT(CofigurableDevelopmentConsoleInitilizer, Base(foundation::DevelopmentConsoleHook), Required(configuration))
REFLECT(DevelopmentConsoleConfiguration, Base(foundation::ScriptableConfiguration), isEnabled,
        typeNameOfOptionsDefinitionsToExclude)
REFLECT(DevelopmentConsoleInitializer, panel, typeNameOfOptionsDefinitionsToExclude)

}  // namespace dezaz::devtools
