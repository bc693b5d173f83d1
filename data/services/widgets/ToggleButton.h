#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
}

namespace dezaz::data {

// An on/off switch whose knob slides while its track fills.
class ToggleButton final : public Component {
    REFLECTED(ToggleButton)

public:
    void Setup(bool on, bool active, Callback<bool> onChanged);

    void OnToggleButton();
    // Flips and reports, but moves nothing.
    void OnChangeToggleButton();
    // Slides to that state and tells nobody: for a flip that has to be taken back.
    void SetIsOnWithoutNotice(bool on);
    bool IsOn() const { return isOn; }

private:
    void OnEnabled() override;
    Routine PlaceKnobAfterLayout();
    void ShowState(float seconds);

    Ref<Image> fillerImage;
    Ref<SceneObject> offPosition;
    Ref<SceneObject> onPosition;
    Ref<SceneObject> handlerTransform;
    bool isOn = false;
    bool isActive = true;
    Callback<bool> onChange;
};

}  // namespace dezaz::data
