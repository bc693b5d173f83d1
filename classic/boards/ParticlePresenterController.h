#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace dezaz {
class CanvasGroup;
}

namespace dezaz::classic {

// Switches an effect around a board: the particles at and below its object, and a halo that fades with them.
class ParticlePresenterController final : public Component {
public:
    void Play();
    // Lets the particles that are alive run their course.
    void Stop();
    void SetPlaying(bool state) { state ? Play() : Stop(); }

private:
    REFLECTED(ParticlePresenterController)

    void FadeHalo(float alpha);

    Ref<CanvasGroup> halo;
    bool isPlaying_ = false;
    Tween fading_;
};

}  // namespace dezaz::classic
