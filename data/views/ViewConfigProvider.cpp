/*
 * Loads the view configurations of a folder once, at construction, and makes their classes known
 * to reflection, so that GetConfig only has to search a list.
 */
#include "data/views/ViewConfigProvider.h"

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"

namespace dezaz::data {

REFLECT(UnityViewConfig, Optional(ViewPrefab))
REFLECT(FourDirectionPrefabUnityViewConfig, Base(UnityViewConfig), LeftSidePrefab, RightSidePrefab, DownSidePrefab)
REFLECT(FlippedPrefabUnityViewConfig, Base(UnityViewConfig), FlippedViewPrefab)

ViewConfigProvider::ViewConfigProvider(std::string_view folder)
    : unityViewConfigs_(Resources::LoadAll<UnityViewConfig>(folder)) {}

// Not a template, so the header with GetConfig needs no logging include.
void ViewConfigProvider::LogMissing(const std::type_info& type) {
    Log::Error("[UnityViewConfigProvider] No View Config found for {0}", ReadableName(type));
}

}  // namespace dezaz::data
