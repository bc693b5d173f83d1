#pragma once

#include "engine/scene/Component.h"
#include "foundation/app/BasicConfigurationManager.h"

namespace dezaz::foundation {

// The list of the build's configuration assets. Of two for one service the later counts.
struct UnityConfigurationMaster final : ScriptableConfiguration {
    std::vector<std::shared_ptr<const ScriptableConfiguration>> scriptableConfigurers;

    void RegisterSelf(ConfigurationManager& manager) const override;
};

class UnityConfigurationManager final : public Component, public ConfigurationManager {
public:
    void Init(const UnityConfigurationMaster& configurationMaster) { configurationMaster.RegisterSelf(*this); }

    std::shared_ptr<const Configurer<>>& Slot(std::type_index configuredType) override {
        return internalConfigManager_.Slot(configuredType);
    }

private:
    BasicConfigurationManager internalConfigManager_;
};

}  // namespace dezaz::foundation
