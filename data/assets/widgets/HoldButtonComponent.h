#pragma once

#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/WidgetEvent.h"
#include "engine/ui/input/PointerEvent.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::data {

// Reserves a turn to speak, or gives it up, when it has been held until its gauge is full.
class HoldButtonComponent final : public Component, public IPressHandler {
    REFLECTED(HoldButtonComponent)

public:
    void OnPointerDown(PointerEvent&) override { isPressed = true; }
    void OnPointerUp(PointerEvent&) override;
    // Ends the hold.
    void Reset();
    // Also goes back to the disabled look.
    void ResetButton();

    WidgetEvent<> OnHoldClick;

private:
    void Update() override;
    void OnDisabled() override { Reset(); }

    Ref<Image> buttonSprite;
    Ref<Image> fillSprite;
    Sprite enabledSprite;
    Sprite disabledSprite;
    float holdDuration = 1;
    float hasHoldDuration = 0;
    bool isPressed = false;
    bool isEnabled = false;
    bool isTextChangable = false;
    std::string enabledText;
    std::string disabledText;
    Ref<Label> buttonText;
};

}  // namespace dezaz::data
