#pragma once

#include <vector>

#include "data/views/UnityAssetContainer.h"

namespace dezaz::match {

// The asset containers of the match, which are the configuration assets in the folder "MatchAssets".
class AssetProvider {
public:
    AssetProvider();

    // The first that is a T, or null.
    template <class T>
    T* GetAssetContainer() const {
        for (const auto& container : unityAssetContainers_) {
            if (auto* found = dynamic_cast<T*>(container.get())) return found;
        }
        return nullptr;
    }

private:
    std::vector<std::shared_ptr<data::UnityAssetContainer>> unityAssetContainers_;
};

}  // namespace dezaz::match
