#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "meta/seasonpass/model/SeasonPassModel.h"

namespace dezaz {
class Label;
class ProgressBar;
}  // namespace dezaz

namespace dezaz::meta::season {

// A level's number, and how far the score has come within it.
class SeasonPassProgressBarPresentation final : public Component {
public:
    static constexpr float fillSeconds = 1;

    // The number goes by the row's place, since a season's steps may begin at 0 or at 1.
    void Setup(int rowIndex, const Level& level, int score);
    Tween AnimateProgress(int score);
    void AnimateTierUp();

private:
    REFLECTED(SeasonPassProgressBarPresentation)

    void ShowScore(double score);

    Ref<ProgressBar> bar;
    Ref<Label> progressAmountText;
    Ref<SceneObject> step;
    Ref<Label> stepText;
    Level level_;
    double score_ = 0;
};

}  // namespace dezaz::meta::season
