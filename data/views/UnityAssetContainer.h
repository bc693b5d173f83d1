#pragma once

#include "engine/base/Object.h"

namespace dezaz::data {

// Holds the assets of one kind, which its GetAsset finds by their identifier; a configuration asset.
class UnityAssetContainer : public Object {
public:
    // Before the first lookup of each scene that uses the container.
    virtual void Initialize() {}
};

}  // namespace dezaz::data
