/*
 * Switches and hands out the microphone's display here, where its full type is known; the skip
 * button is switched apart from it, so either can show alone.
 */
#include "classic/ui/stage/SpeakerOptionsPresenter.h"

#include "classic/ui/hud/MicrophonePresenter.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(SpeakerOptionsPresenter, Base(Component), skipButton, microphonePresenter)

void SpeakerOptionsPresenter::SetMuteSpeakerActive(bool state) {
    microphonePresenter->SetActive(state);
}

MicrophonePresenter& SpeakerOptionsPresenter::GetMicrophonePresenter() const {
    return *microphonePresenter;
}

}  // namespace dezaz::classic
