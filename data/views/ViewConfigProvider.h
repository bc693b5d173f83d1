#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "data/views/UnityViewConfig.h"

namespace dezaz::data {

// Finds a feature's view configurations by their class.
class ViewConfigProvider {
public:
    // Takes all that lie below that folder of the resources.
    explicit ViewConfigProvider(std::string_view folder);

    // The first that is a T, in the order of their paths. A missing one is logged and gives null.
    template <class T>
    const T* GetConfig() const {
        for (const auto& config : unityViewConfigs_) {
            if (auto* found = dynamic_cast<const T*>(config.get())) return found;
        }
        LogMissing(typeid(T));
        return nullptr;
    }

private:
    static void LogMissing(const std::type_info& type);

    std::vector<std::shared_ptr<UnityViewConfig>> unityViewConfigs_;
};

}  // namespace dezaz::data
