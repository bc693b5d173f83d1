#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/seasonpass/model/SeasonPassModel.h"

namespace dezaz::meta::season {

class SeasonPassProgressBarPresentation;
class SeasonPassTierItem;

// The row of one level.
class SeasonPassTierPresentation final : public Component {
public:
    // The bar shows the given score, which lags behind the model's while the page plays the gain.
    void Setup(const SeasonPassModel& model, int rowIndex, const Level& level, int shownScore);
    void UpdateUI(const SeasonPassModel& model);
    void AnimateProgress(int score);

private:
    REFLECTED(SeasonPassTierPresentation)

    Ref<SeasonPassProgressBarPresentation> progress;
    Ref<SceneObject> completedTierIcon;
    std::vector<Ref<SeasonPassTierItem>> tierColumns;
    Level level_;
};

}  // namespace dezaz::meta::season
