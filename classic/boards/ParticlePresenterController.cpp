/*
 * Switches an effect's particle systems and halo on and off together, with isPlaying_ letting
 * through only the calls that change the state.
 */
#include "classic/boards/ParticlePresenterController.h"

#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(ParticlePresenterController, Base(Component), halo)

void ParticlePresenterController::Play() {
    if (std::exchange(isPlaying_, true)) return;
    for (ParticleSystem* particles : GetObject().GetComponentsInChildren<ParticleSystem>()) particles->Play();
    FadeHalo(1);
}

void ParticlePresenterController::Stop() {
    if (!std::exchange(isPlaying_, false)) return;
    for (ParticleSystem* particles : GetObject().GetComponentsInChildren<ParticleSystem>()) particles->Stop();
    FadeHalo(0);
}

void ParticlePresenterController::FadeHalo(float alpha) {
    // The running fade goes first, so a quick Stop after Play does not leave two tweens pulling
    // the alpha in opposite directions.
    fading_.Kill();
    fading_ = Tweens::Fade(*halo, alpha, 0.25f);
}

}  // namespace dezaz::classic
