#pragma once

#include "engine/templates/Resources.h"

namespace dezaz::data::AssetPath {

inline constexpr std::string_view RESOURCES_FOLDER_NAME = "/Resources/";
inline constexpr std::string_view ASSETS_FOLDER_NAME = "Assets/";

// "Assets/Shop/Resources/Items/Hat.asset" gives "Items/Hat"; a path outside a resources folder gives nothing.
std::string ConvertToResourcesPath(std::string_view path);

template <class T>
std::shared_ptr<T> Load(std::string_view path) {
    const std::string resourcesPath = ConvertToResourcesPath(path);
    return resourcesPath.empty() ? nullptr : Resources::Load<T>(resourcesPath);
}

}  // namespace dezaz::data::AssetPath
