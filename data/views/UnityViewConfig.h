#pragma once

#include "engine/templates/Template.h"

namespace dezaz::data {

// Which template makes a view, and what else the view is to be told; a configuration asset.
struct UnityViewConfig {
    virtual ~UnityViewConfig() = default;

    Template ViewPrefab;
};

// For a view that looks different on each side of the table.
struct FourDirectionPrefabUnityViewConfig : UnityViewConfig {
    Template LeftSidePrefab;
    Template RightSidePrefab;
    Template DownSidePrefab;
};

struct FlippedPrefabUnityViewConfig : UnityViewConfig {
    Template FlippedViewPrefab;
};

}  // namespace dezaz::data
