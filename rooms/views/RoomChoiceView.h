#pragma once

#include <string>
#include <vector>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Button;
class Label;
}  // namespace dezaz

namespace dezaz::rooms {

// One of a row of tabs or durations. It only reports its taps, also while it is the chosen one.
class RoomChoiceView final : public Component {
public:
    void SetText(const std::string& text);
    void SetCallback(Action action);
    void SetSelectedState(bool isSelected);

private:
    REFLECTED(RoomChoiceView)

    Ref<Button> button_;
    std::vector<Ref<Label>> label_;
    Ref<SceneObject> whenOn_;
    Ref<SceneObject> whenOff_;
};

}  // namespace dezaz::rooms
