/*
 * Clamps each new time to the bounds before keeping and showing it, so the label and Seconds()
 * agree.
 */
#include "meta/friendly/settings/SpeakingTimeCounter.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::meta {

REFLECT(SpeakingTimeCounter, timeText, Operation(Up), Operation(Down))

void SpeakingTimeCounter::SetSeconds(int seconds) {
    seconds_ = std::clamp(seconds, shortest, longest);
    timeText->SetText(PersianNumber(seconds_));
}

}  // namespace dezaz::meta
