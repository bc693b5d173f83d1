#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {

// Spreads its "fill" over that share of the fill's parent, from the right. Unlike a filled image it keeps round ends.
class ProgressBar final : public Component {
public:
    float Value() const { return value_; }
    // From 0 to 1.
    void SetValue(float value);

private:
    REFLECTED(ProgressBar)

    void OnEnabled() override { SetValue(value_); }

    float value_ = 0;
    bool leftToRight_ = false;
    Ref<SceneObject> fill_;
};

// Turns its object clockwise, in real time.
class Spinner final : public Component {
public:
    float degreesPerSecond = 360;

private:
    void OnCreated() override;
    void Update() override;
};

}  // namespace dezaz
