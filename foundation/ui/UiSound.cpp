/*
 * Plays interface sounds, looking the audio manager up at each call instead of holding on to it.
 */
#include "foundation/ui/UiSound.h"

#include "data/services/sound/AudioManager.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::foundation {

void PlayUiSound(data::SoundType sound) {
    if (auto* audio = ServiceLocator::TryFind<data::AudioManager>()) audio->PlaySound(sound);
}

}  // namespace dezaz::foundation
