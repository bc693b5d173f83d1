#include "foundation/platform/ads/Popup_StandInVideo.h"

#include <cmath>

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/loop/MainThread.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/ProgressBar.h"

namespace dezaz::foundation {

REFLECT(Popup_StandInVideo, Base(BasePopup), seconds, rays, cast, progress, countdown, playing, collect)

void Popup_StandInVideo::Setup(Callback<bool> onClosed) {
    onClosed_ = std::move(onClosed);
    // Puts the popup in its opening state without waiting for the tween's first step.
    ShowProgress(0);
    Tweens::Rotate(*rays, -90, seconds).SetEase(Ease::Linear);
    Tweens::Scale(*cast, 1.15f, seconds).SetEase(Ease::InOutSine);
    Tweens::FromTo(this, 0.f, 1.f, seconds, [this](float share) { ShowProgress(share); }).SetEase(Ease::Linear);
}

void Popup_StandInVideo::ShowProgress(float share) {
    hasEnded_ = share >= 1;
    progress->SetValue(share);
    // Rounded up, so zero appears only at the end: with 5 seconds and a share of 0.5, 2.5 are left
    // and 3 is shown.
    countdown->SetText(Format("{} ثانیه تا جایزه", PersianNumber(std::lround(std::ceil(seconds * (1 - share))))));
    playing->SetActive(!hasEnded_);
    collect->SetActive(hasEnded_);
}

// Not from here: this may be the middle of a scene change.
void Popup_StandInVideo::OnDestroyed() {
    MainThread::Post([onClosed = std::move(onClosed_), hasEnded = hasEnded_] { Call(onClosed, hasEnded); });
}

}  // namespace dezaz::foundation
