/*
 * Shows the microphone as on or off, by the icon's sprite together with the skin of its back.
 * Setup has to come first, as it supplies both sprites.
 */
#include "classic/ui/hud/MicrophonePresenter.h"

#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(MicrophonePresenter, Base(Component), micBack, micImage)

void MicrophonePresenter::Setup(Sprite back, Sprite onSprite, Sprite offSprite) {
    micBack->SetSprite(std::move(back));
    micOn = std::move(onSprite);
    micOff = std::move(offSprite);
    SetMicState(true);
}

void MicrophonePresenter::SetMicState(bool isOn) {
    micImage->SetSprite(isOn ? micOn : micOff);
    micBack->SetSkin(isOn ? "green" : "red");
}

SceneObject& MicrophonePresenter::GetMicrophoneImage() const {
    return micImage->GetObject();
}

void MicrophonePresenter::OnDisabled() {
    // Either reference may still be unset when the object is disabled.
    if (micImage && micBack) SetMicState(true);
}

}  // namespace dezaz::classic
