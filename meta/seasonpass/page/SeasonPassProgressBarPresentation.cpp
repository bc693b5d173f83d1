/*
 * Draws one level's number and its part of the score; Setup and the steps of a fill go through
 * ShowScore, which keeps the drawn score in score_, so the next fill starts from what is on
 * screen.
 */
#include "meta/seasonpass/page/SeasonPassProgressBarPresentation.h"

#include <algorithm>

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/ProgressBar.h"

namespace dezaz::meta::season {

REFLECT(SeasonPassProgressBarPresentation, bar, progressAmountText, step, stepText)

void SeasonPassProgressBarPresentation::Setup(int rowIndex, const Level& level, int score) {
    // A fill still running for the former level would go on drawing over the new one.
    Tweens::KillAll(this);
    level_ = level;
    stepText->SetText(PersianNumber(rowIndex + 1));
    ShowScore(std::max(score, level.startScore));
}

Tween SeasonPassProgressBarPresentation::AnimateProgress(int score) {
    // With 150 drawn and 200 required, a score of 230 fills from 150 to 200.
    const double from = score_, to = std::min(score, level_.requiredScore);
    return Tweens::FromTo(this, 0.f, 1.f, fillSeconds,
                          [=, this](float share) { ShowScore(from + (to - from) * share); });
}

void SeasonPassProgressBarPresentation::AnimateTierUp() {
    Tweens::PunchScale(stepText->GetObject(), {0.6f, 0.6f}, 0.3f, 5, 0.5f);
    Tweens::PunchScale(*step, {1, 1}, 0.3f, 5, 0.5f);
}

void SeasonPassProgressBarPresentation::ShowScore(double score) {
    score_ = score;
    const int width = level_.Width();
    // A level of no width shows a full bar, without a division by zero.
    bar->SetValue(width == 0 ? 1 : Clamp01(static_cast<float>((score - level_.startScore) / width)));
    const std::string amounts = Format("{}/{}", level_.ProgressAt(static_cast<int>(score)), width);
    progressAmountText->SetText(width == 0 ? "" : ToPersianDigits(amounts));
}

}  // namespace dezaz::meta::season
