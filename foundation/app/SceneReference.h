#pragma once

#include <string>

namespace dezaz::foundation {

// An authored value that names a scene.
struct SceneReference {
    std::string name;
    std::string path;
    int buildIndex = 0;
};

}  // namespace dezaz::foundation
