/*
 * Changes the board between day and night, either under a timed fade of the overlay or at once.
 */
#include "match/board/header/DayAndNightView.h"

#include "engine/async/Tasks.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::match {

REFLECT(DayAndNightView, day, night, overlayImage, fadeOutDuration, delayBeforeFadeIn, fadeInDuration)

Task<> DayAndNightView::SetTime(bool isDay) {
    change_.Kill();
    change_ = Sequence(this)
                  .Append(Tweens::Fade(*overlayImage, 1, fadeOutDuration))
                  .AppendCallback([this, isDay] { ChangeBoard(isDay); })
                  .AppendInterval(delayBeforeFadeIn)
                  .Append(Tweens::Fade(*overlayImage, 0, fadeInDuration));
    // With the default durations this is 3000 ms, the length of the whole sequence. The wait is
    // separate from the sequence, so killing the change does not end it sooner.
    return Delay(1000 * (fadeOutDuration + delayBeforeFadeIn + fadeInDuration));
}

void DayAndNightView::SetTimeWithFastForward(bool isDay) {
    change_.Kill();
    // A fade killed halfway would leave the overlay partly dark.
    overlayImage->SetAlpha(0);
    ChangeBoard(isDay);
}

void DayAndNightView::ChangeBoard(bool isDay) {
    day->SetActive(isDay);
    night->SetActive(!isDay);
}

}  // namespace dezaz::match
