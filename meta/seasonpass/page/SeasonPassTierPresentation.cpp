/*
 * Builds the row of one level and hands the score and the model on to its bar and its plan cells.
 * The bar and the completed icon follow the shown score while the cells follow the model, so the
 * cells may be ahead until AnimateProgress catches up.
 */
#include "meta/seasonpass/page/SeasonPassTierPresentation.h"

#include "engine/reflect/Reflect.h"
#include "meta/seasonpass/page/SeasonPassProgressBarPresentation.h"
#include "meta/seasonpass/page/SeasonPassTierItem.h"

namespace dezaz::meta::season {

REFLECT(SeasonPassTierPresentation, progress, completedTierIcon, tierColumns)

void SeasonPassTierPresentation::Setup(const SeasonPassModel& model, int rowIndex, const Level& level, int shownScore) {
    level_ = level;
    GetObject().SetName(Format("level{}", level.step));
    progress->Setup(rowIndex, level, shownScore);
    completedTierIcon->SetActive(level.IsCompletedAt(shownScore));
    for (const auto& item : tierColumns) item->Setup(model, level.step);
}

void SeasonPassTierPresentation::UpdateUI(const SeasonPassModel& model) {
    for (const auto& item : tierColumns) item->UpdateUI(model);
}

void SeasonPassTierPresentation::AnimateProgress(int score) {
    const Tween filling = progress->AnimateProgress(score);
    // The bar fills in either case; only a score that completes the level brings the icon and the
    // punch, once the fill has ended.
    if (!level_.IsCompletedAt(score)) return;
    filling.OnComplete([this] {
        completedTierIcon->SetActive(true);
        progress->AnimateTierUp();
    });
}

}  // namespace dezaz::meta::season
