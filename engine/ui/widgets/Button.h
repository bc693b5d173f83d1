#pragma once

#include "engine/templates/WidgetEvent.h"
#include "engine/ui/widgets/Control.h"

namespace dezaz {

class Button : public Control {
public:
    Button() : Control(0.93f) {}

    // Makes this the only listener that code has connected; operations bound in the template stay.
    template <class Owner, class Function>
    void SetListener(Owner* owner, Function function) {
        onClick.DisconnectAll();
        onClick.Connect(owner, std::move(function));
    }

    // As a tap does, so nothing happens while the button accepts no input. onClick.Emit() asks no questions.
    void Click();
    void OnPointerClick(PointerEvent&) override { Click(); }

    WidgetEvent<> onClick;
};

}  // namespace dezaz
