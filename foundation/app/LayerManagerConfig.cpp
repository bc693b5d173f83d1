/*
 * Names the fields through which a layer's feature list is filled by reflection; a feature entry
 * may omit its prefab.
 */
#include "foundation/app/LayerManagerConfig.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::foundation {

REFLECT(BaseFeatureConfig, installerType, Optional(entryPointPresenterPrefab), targetSceneTypeToInstallAt,
        shouldNotDestroyOnLoad, assetsDirectory)
REFLECT(LayerManagerConfig, featuresWithConfig)

}  // namespace dezaz::foundation
