#pragma once

#include "engine/scene/Component.h"

namespace dezaz::data {

class View {
public:
    virtual ~View() = default;
    // Returns the view to its resting state.
    virtual void ResetView() = 0;
};

// Base of the views that presenters drive. One that has no resting state leaves ResetView alone.
class UnityView : public Component, public View {
public:
    void ResetView() override {}
};

}  // namespace dezaz::data
