/*
 * Compares the sound count noted at a tap with the count at the next LateUpdate, and plays the
 * click only when the two are equal.
 */
#include "data/services/sound/TapSound.h"

#include "data/services/sound/AudioManager.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Control.h"

namespace dezaz::data {

REFLECT(TapSound)

void TapSound::OnCreated() {
    Control::Tapped().Connect(
        this, [this](Control&) { soundCountAtTap_ = GetObject().GetComponent<AudioManager>()->SoundCount(); });
}

void TapSound::LateUpdate() {
    if (!soundCountAtTap_) return;
    AudioManager& audio = *GetObject().GetComponent<AudioManager>();
    // The exchange empties the note, so several taps before one LateUpdate give one click at most.
    if (std::exchange(soundCountAtTap_, {}) == audio.SoundCount()) audio.PlaySound(SoundType::ButtonClick);
}

}  // namespace dezaz::data
