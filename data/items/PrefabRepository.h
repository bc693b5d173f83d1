#pragma once

#include <vector>

#include "engine/templates/Template.h"

namespace dezaz::data {

// The templates of reward views; a configuration asset.
struct PrefabRepository {
    // The first whose name is part of this one, in any letter case: list the long names first.
    Template GetPrefab(std::string_view name) const;

    std::vector<Template> prefabs;
};

}  // namespace dezaz::data
