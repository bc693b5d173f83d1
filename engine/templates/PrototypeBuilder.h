#pragma once

#include "engine/templates/ResourceLibrary.h"

namespace dezaz {

// Builds the objects of a template below a holder that never wakes, and fills their fields.
void BuildPrototype(const std::string& path, SampleData sampleData, SceneObject& holder);

bool IsComponentClass(const TypeInfo* type);

}  // namespace dezaz
