#pragma once

#include <string_view>
#include <vector>

namespace dezaz {

class SceneObject;

// The shown objects that a driver's target means (see Driver.h), the better matches first.
std::vector<SceneObject*> FindTargets(std::string_view target);
// Moves the scroll views in which its middle is out of sight.
void ScrollIntoView(SceneObject& target);

}  // namespace dezaz
