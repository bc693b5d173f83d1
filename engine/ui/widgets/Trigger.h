#pragma once

#include "engine/scene/Component.h"
#include "engine/templates/WidgetEvent.h"

namespace dezaz {

// Tells, at the fixed step, when its object's rectangle comes to overlap another trigger's.
class Trigger final : public Component {
public:
    std::string tag;
    // With the other trigger's tag.
    WidgetEvent<std::string> onEnter;

private:
    void OnEnabled() override;
    void OnDisabled() override;
    void FixedUpdate() override;

    std::vector<Ref<Trigger>> touching_;
};

}  // namespace dezaz
