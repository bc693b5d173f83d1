#pragma once

#include "engine/async/Task.h"
#include "engine/scene/Component.h"

namespace dezaz::match {

// Wires one feature of the gameplay scene.
class FeatureInitializer : public Component {
public:
    // Fills the dependencies that the scene left empty from the objects in it.
    virtual void ResolveDependencies() {}
    virtual Task<> Initialize() = 0;
};

}  // namespace dezaz::match
