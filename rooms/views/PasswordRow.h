#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace dezaz {
class CanvasGroup;
}

namespace dezaz::data {
class FixedCustomRTLInputField;
}

namespace dezaz::rooms {

// The password of a room form, which fades in when the room is made private.
class PasswordRow final : public Component {
public:
    void SetShown(bool isShown);

    Ref<data::FixedCustomRTLInputField> input;

private:
    REFLECTED(PasswordRow)

    Ref<CanvasGroup> group_;
    float fadeDuration_ = 0.25f;
    Tween fade_;
};

}  // namespace dezaz::rooms
