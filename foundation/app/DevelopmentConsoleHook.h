#pragma once

#include "engine/scene/Component.h"

namespace dezaz::foundation {

// What the root needs of the developer console. A build without one leaves it out of the root's template.
class DevelopmentConsoleHook : public Component {
public:
    virtual void Init() = 0;
};

}  // namespace dezaz::foundation
