/*
 * Shows the level number and the progress within that level. The immediate and the animated way
 * both end in ShowProgress, so bar and text are set from the same number. The start animation
 * leaves the object enlarged to 1.15, and the caller has to play the finish animation to bring it
 * back to 1.
 */
#include "classic/xp/XpPresentation.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/ProgressBar.h"

namespace dezaz::classic {

REFLECT(XpPresentation, progressBar, progressionText, level, levelIcon)

void XpPresentation::UpdateLevelText(int levelIndex) {
    level->SetText(PersianNumber(levelIndex));
}

void XpPresentation::SetProgressBar(int currentXp, int nextLevelRequiredXp) {
    ShowProgress(static_cast<float>(currentXp), nextLevelRequiredXp);
}

// The text drops the fraction that the bar keeps: 37.6 of 100 reads 37/100 while the bar stands at
// 0.376. A requiredXp of 0 avoids the division and shows the count alone.
void XpPresentation::ShowProgress(float xp, int requiredXp) {
    const std::string count = PersianNumber(static_cast<int>(xp));
    progressBar->SetValue(requiredXp > 0 ? xp / static_cast<float>(requiredXp) : 1);
    progressionText->SetText(requiredXp > 0 ? Format("{0}/{1}", count, PersianNumber(requiredXp)) : count);
}

Tween XpPresentation::AnimateProgressBar(int startXp, int endXp, int nextLevelRequiredXp) {
    // The required experience is captured by value, because the callback runs on after this method
    // has returned.
    return Tweens::FromTo(this, static_cast<float>(startXp), static_cast<float>(endXp), 0.85f,
                          [=, this](float xp) { ShowProgress(xp, nextLevelRequiredXp); });
}

Tween XpPresentation::ShowStartProgressAnimation() {
    return Tweens::Scale(GetObject(), 1.15f, 0.5f).SetEase(Ease::OutExpo);
}

Tween XpPresentation::ShowFinishProgressAnimation() {
    return Tweens::Scale(GetObject(), 1.f, 0.3f).SetEase(Ease::InBack);
}

void XpPresentation::AnimateLevelUp() {
    Tweens::PunchScale(level->GetObject(), {0.6f, 0.6f}, 0.3f, 5, 0.5f);
    Tweens::PunchScale(*levelIcon, {1, 1}, 0.3f, 5, 0.5f);
}

}  // namespace dezaz::classic
