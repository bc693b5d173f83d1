#pragma once

#include "engine/base/Object.h"

namespace dezaz::foundation {

// Marks a class or an interface as one that is found through the ServiceLocator. The class that is registered also
// derives from Object.
class Service {
public:
    virtual ~Service() = default;
};

}  // namespace dezaz::foundation
