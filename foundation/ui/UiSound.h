#pragma once

#include "data/services/sound/SoundType.h"

namespace dezaz::foundation {

// Through the audio manager. Silent without one, as in a preview.
void PlayUiSound(data::SoundType sound);

}  // namespace dezaz::foundation
