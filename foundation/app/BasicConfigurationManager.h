/*
 * Stores the configurers in a map with one slot for each configured class, through which the base
 * class's templates read, replace and remove them.
 */
#pragma once

#include <map>

#include "foundation/app/ConfigurationManager.h"

namespace dezaz::foundation {

class BasicConfigurationManager final : public Object, public ConfigurationManager {
public:
    // Asking for an unknown class adds an empty slot, so a mere lookup also changes the map.
    std::shared_ptr<const Configurer<>>& Slot(std::type_index configuredType) override {
        return configurers_[configuredType];
    }

private:
    std::map<std::type_index, std::shared_ptr<const Configurer<>>> configurers_;
};

}  // namespace dezaz::foundation
