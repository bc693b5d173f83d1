/*
 * Cuts a path to what follows its first resources folder, then drops everything from the last dot
 * on.
 */
#include "data/assets/resolution/AssetPath.h"

namespace dezaz::data {

std::string AssetPath::ConvertToResourcesPath(std::string_view path) {
    const size_t folder = path.find(RESOURCES_FOLDER_NAME);
    if (folder == std::string_view::npos) return {};
    path.remove_prefix(folder + RESOURCES_FOLDER_NAME.size());
    return std::string(path.substr(0, path.rfind('.')));
}

}  // namespace dezaz::data
