/*
 * Hands the manager to the listed assets one after another, so that each registers itself; a null
 * entry is not allowed.
 */
#include "foundation/app/UnityConfigurationManager.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::foundation {

REFLECT(UnityConfigurationMaster, scriptableConfigurers)
REFLECT(UnityConfigurationManager)

void UnityConfigurationMaster::RegisterSelf(ConfigurationManager& manager) const {
    for (const auto& configurer : scriptableConfigurers) configurer->RegisterSelf(manager);
}

}  // namespace dezaz::foundation
