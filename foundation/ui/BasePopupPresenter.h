#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Graphic;
}

namespace dezaz::foundation {

// Fades a popup's frame, and whatever else its owner hands it, in step.
class BasePopupPresenter : public Component {
public:
    void FadePopup(bool state, float duration);
    void Fade(Graphic& graphic) const;

private:
    REFLECTED(BasePopupPresenter)

    Ref<Graphic> background;
    Ref<Graphic> header;
    Ref<Graphic> close;
    Ref<Graphic> headerText;
    bool state_ = false;
    float duration_ = 0;
};

}  // namespace dezaz::foundation
