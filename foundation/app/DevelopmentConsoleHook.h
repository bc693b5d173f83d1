#pragma once

#include "engine/scene/Component.h"

namespace dezaz::foundation {

// What the client needs of the developer console, which a release does not have.
class DevelopmentConsoleHook : public Component {
public:
    virtual void Init() = 0;
    // Nothing happens while the console is switched off.
    virtual void ToggleToolsPanel() = 0;
};

}  // namespace dezaz::foundation
