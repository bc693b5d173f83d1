#pragma once

#include "engine/scene/Component.h"

namespace dezaz::data {

class SectionContainerView {
public:
    virtual ~SectionContainerView() = default;
    // Sizes and positions can be read on the next line.
    virtual void RebuildContainer() = 0;
};

class SectionContainerTransformView final : public Component, public SectionContainerView {
public:
    void RebuildContainer() override;

    Ref<SceneObject> transform;
};

}  // namespace dezaz::data
