/*
 * Declares a display of the microphone's state: it mutes nothing itself, so whoever switches the
 * microphone has to report that through SetMicState, after Setup has supplied the sprites.
 */
#pragma once

#include "data/services/widgets/BasePresenter.h"
#include "engine/gfx/Sprite.h"

namespace dezaz {
class Image;
}

namespace dezaz::classic {

class MicrophonePresenter final : public data::BasePresenter {
public:
    void Setup(Sprite back, Sprite onSprite, Sprite offSprite);
    void SetMicState(bool isOn);
    SceneObject& GetMicrophoneImage() const;

private:
    REFLECTED(MicrophonePresenter)

    // Every turn begins with the microphone on.
    void OnDisabled() override;

    Ref<Image> micBack;
    Ref<Image> micImage;
    Sprite micOn, micOff;
};

}  // namespace dezaz::classic
