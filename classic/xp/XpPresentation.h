#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace dezaz {
class Label;
class ProgressBar;
}  // namespace dezaz

namespace dezaz::classic {

// The player's level and his way to the next one. Experience is counted from the level's start.
class XpPresentation final : public Component {
public:
    void UpdateLevelText(int levelIndex);
    // At the last level nothing is required, and the bar is full.
    void SetProgressBar(int currentXp, int nextLevelRequiredXp);
    Tween AnimateProgressBar(int startXp, int endXp, int nextLevelRequiredXp);
    void AnimateLevelUp();
    // The bar stands out for as long as it climbs.
    Tween ShowStartProgressAnimation();
    Tween ShowFinishProgressAnimation();

private:
    REFLECTED(XpPresentation)

    void ShowProgress(float xp, int requiredXp);

    Ref<ProgressBar> progressBar;
    Ref<Label> progressionText;
    Ref<Label> level;
    Ref<SceneObject> levelIcon;
};

}  // namespace dezaz::classic
