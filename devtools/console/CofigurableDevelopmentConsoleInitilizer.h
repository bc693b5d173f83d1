#pragma once

#include "engine/scene/Component.h"

namespace dezaz::devtools {

// What the root needs of the developer console. A build without one leaves it out of the root's template.
class CofigurableDevelopmentConsoleInitilizer : public Component {
public:
    virtual void Init() = 0;
};

}  // namespace dezaz::devtools
