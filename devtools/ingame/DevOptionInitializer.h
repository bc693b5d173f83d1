#pragma once

#include "devtools/options/DevOptionRegistry.h"
#include "engine/scene/Component.h"

namespace dezaz::devtools {

class DevOptionUI;

// Puts the developer's button on the table of a server-run match, and keeps the operations behind it.
class DevOptionInitializer final : public Component {
public:
    // From now on every match scene gets one.
    static void AddToEveryMatch();

    // Empty until the scene has built its features.
    const DevOptionRegistry& Options() const { return options_; }
    void OpenPanel();

private:
    void OnStart() override { StartRoutine(AddToolsWhenReady()); }
    Routine AddToolsWhenReady();

    DevOptionRegistry options_;
    Ref<DevOptionUI> devOptionUI_;
};

}  // namespace dezaz::devtools
