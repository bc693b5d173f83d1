#pragma once

#include "engine/templates/WidgetEvent.h"
#include "engine/ui/widgets/Control.h"

namespace dezaz {

// Grows from the right. Its "handle" travels across the handle's parent, and its "fill" follows.
class Slider final : public Control, public IDragHandler {
public:
    Slider() : Control(1) {}

    float Value() const { return value_; }
    void SetValue(float value);
    void SetValueWithoutNotify(float value);

    void OnPointerClick(PointerEvent& event) override { OnDrag(event); }
    bool WantsDrag(const PointerEvent& event) const override;
    void OnDrag(PointerEvent& event) override;

    WidgetEvent<float> onValueChanged;

private:
    REFLECTED(Slider)

    void OnEnabled() override;

    float minValue_ = 0;
    float maxValue_ = 1;
    float value_ = 0;
    bool wholeNumbers_ = false;
    bool leftToRight_ = false;
    Ref<SceneObject> fill_;
    Ref<SceneObject> handle_;
};

}  // namespace dezaz
