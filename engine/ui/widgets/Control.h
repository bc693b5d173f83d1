#pragma once

#include "engine/base/Signal.h"
#include "engine/graphics/Visual.h"
#include "engine/reflect/Reflected.h"
#include "engine/ui/input/PointerEvent.h"

namespace dezaz {

// Base of the widgets that the player works. One that is not interactable still takes the touch, and drops it.
class Control : public Visual, public IPressHandler {
public:
    // Raised for every tap that a control acts on, before it does, unless the control is `silent`.
    // Whoever plays the tap sound listens here.
    static Signal<Control&>& Tapped();

    bool IsInteractable() const { return interactable_; }
    void SetInteractable(bool interactable) { SetLook(interactable_, interactable); }
    // Interactable, enabled, active, and allowed by the groups above it.
    bool AcceptsInput() const;

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void Influence(DrawState& state) const override;

protected:
    explicit Control(float pressedScale) : pressedScale_(pressedScale) {}

    void OnCreated() override;
    void OnDisabled() override;
    void AnnounceTap();

private:
    REFLECTED(Control)

    void SqueezeTo(float scale);

    bool interactable_ = true;
    bool greyWhenDisabled_ = true;
    bool silent_ = false;
    float pressedScale_;
    // Only drawn, so that it never fights with a tween of the object's scale.
    float squeeze_ = 1;
    RoutineHandle squeezing_;
};

}  // namespace dezaz
