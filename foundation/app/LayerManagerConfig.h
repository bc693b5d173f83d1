#pragma once

#include <vector>

#include "engine/base/Object.h"
#include "engine/reflect/Enum.h"
#include "engine/templates/Template.h"

namespace dezaz::foundation {

enum class InstallerType { GameInfoContainer, AssetManager, SettingManager, SceneObject };
REFLECT_ENUM(InstallerType, GameInfoContainer, AssetManager, SettingManager, SceneObject)

enum class SceneType { OnLoad, Splash, Meta, Gameplay };
REFLECT_ENUM(SceneType, OnLoad, Splash, Meta, Gameplay)

// One entry of a layer's feature list. A service with settings of its own derives its entry from this.
struct BaseFeatureConfig : Object {
    InstallerType installerType = InstallerType::SceneObject;
    Template entryPointPresenterPrefab;
    // Notes for the authors; the layers do not read them.
    SceneType targetSceneTypeToInstallAt = SceneType::OnLoad;
    bool shouldNotDestroyOnLoad = true;
    std::string assetsDirectory;
};

struct LayerManagerConfig : Object {
    std::vector<std::shared_ptr<BaseFeatureConfig>> featuresWithConfig;
};

}  // namespace dezaz::foundation
