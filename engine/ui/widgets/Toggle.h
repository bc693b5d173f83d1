#pragma once

#include "engine/templates/WidgetEvent.h"
#include "engine/ui/widgets/Control.h"

namespace dezaz {

class ToggleGroup;

// Shows its descendants named "whenOn" or "whenOff", and slides its "knob" sideways by knobTravel when on.
// Unless it is given a group, it joins the nearest ToggleGroup above it.
class Toggle : public Control {
public:
    Toggle() : Control(0.96f) {}

    bool IsOn() const { return isOn_; }
    void SetIsOn(bool isOn);
    // The others of its group, which this may switch off, give no notice either.
    void SetIsOnWithoutNotify(bool isOn);
    ToggleGroup* Group() const;

    void OnPointerClick(PointerEvent& event) override;

    WidgetEvent<bool> onValueChanged;

protected:
    void OnEnabled() override;

private:
    REFLECTED(Toggle)
    friend class ToggleGroup;
    enum class Notice { Give, Withhold };

    void Change(bool isOn, Notice notice);
    void ShowState();
    float KnobTarget() const { return (isOn_ ? knobTravel_ : -knobTravel_) / 2; }

    bool isOn_ = false;
    Ref<ToggleGroup> group_;
    std::vector<Ref<SceneObject>> whenOn_;
    std::vector<Ref<SceneObject>> whenOff_;
    Ref<SceneObject> knob_;
    float knobTravel_ = 0;
    RoutineHandle sliding_;
};

// At most one of its toggles is on. A tap on that one switches it off only with allowSwitchOff; code always can.
class ToggleGroup final : public Component {
public:
    Toggle* ActiveToggle();
    void SetAllTogglesOff() { SwitchOffOthers(nullptr, Toggle::Notice::Give); }

    bool allowSwitchOff = false;

private:
    friend class Toggle;

    void Admit(Toggle& toggle);
    std::vector<Ref<Toggle>> Members();
    void SwitchOffOthers(const Toggle* kept, Toggle::Notice notice);

    std::vector<Ref<Toggle>> admitted_;
};

}  // namespace dezaz
