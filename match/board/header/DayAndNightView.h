#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "engine/tween/Tween.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Image;
}  // namespace dezaz

namespace dezaz::match {

// The town behind the table, which changes between day and night under a fade to black.
class DayAndNightView final : public UnityView {
public:
    Task<> SetTime(bool isDay);
    // Also wins over a change that is still under way.
    void SetTimeWithFastForward(bool isDay);
    bool IsDay() const { return day->IsActiveSelf(); }

private:
    REFLECTED(DayAndNightView)
    void ChangeBoard(bool isDay);

    Ref<SceneObject> day;
    Ref<SceneObject> night;
    Ref<Image> overlayImage;
    float fadeOutDuration = 0.5f;
    float delayBeforeFadeIn = 1;
    float fadeInDuration = 1.5f;
    Sequence change_;
};

}  // namespace dezaz::match
