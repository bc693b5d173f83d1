/*
 * Fills the season's main page and plays the progress made since the last visit. Setup must come
 * first, as the other methods read the season it stores; it draws the levels at the last seen
 * score, updates the buttons and listens for changes. AnimateProgress then fills the bar level by
 * level, and after it the rows of the list. Two fields tie this to the list: scoreOfRows_ is the
 * score at which new rows are drawn, and followsProgress_ tells whether the list scrolls along.
 */
#include "meta/seasonpass/page/SeasonPassMainPagePresentation.h"

#include <algorithm>

#include "data/services/widgets/CountdownLabel.h"
#include "data/store/DataFields.h"
#include "engine/async/Waits.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "engine/ui/widgets/ScrollView.h"
#include "engine/ui/widgets/WidgetTweens.h"
#include "meta/seasonpass/SeasonPassService.h"
#include "meta/seasonpass/items/SeasonArt.h"
#include "meta/seasonpass/page/SeasonPassProgressBarPresentation.h"
#include "meta/seasonpass/page/SeasonPassTierPresentation.h"

namespace dezaz::meta::season {
namespace {

auto& LastSeenScore() {
    return data::Field<data::LastSeenSeasonPassProgressAmount>();
}

}  // namespace

REFLECT(SeasonPassMainPagePresentation, seasonName, purchaseButtonText, titleImage, headerImage,
        seasonPassCurrencyImage, timeLeft, purchaseButton, upgradeButton, progressBarPresentation, levelList,
        scrollRect)

void SeasonPassMainPagePresentation::Setup(std::shared_ptr<const Season> season) {
    season_ = std::move(season);
    const SeasonPassMainPageDto& page = season_->ui.mainPage;
    seasonName->SetText(season_->ui.metaIconTitle);
    if (!page.premiumPurchaseButtonText.empty()) purchaseButtonText->SetText(page.premiumPurchaseButtonText);
    ShowSeasonPicture(titleImage, page.titleImageUrl);
    ShowSeasonPicture(headerImage, page.headerImageUrl);
    ShowSeasonPicture(seasonPassCurrencyImage, season_->ui.currencyImageUrl);
    CountToSeasonEnd(*timeLeft, season_->model.finish);
    SetupLevels();
    UpdateUI();
    SeasonPass().changed.Connect(this, [this] {
        // The animation goes on after a change, but no longer scrolls the list.
        followsProgress_ = false;
        UpdateUI();
    });
    scrollRect->onDragEnded.Connect(this, [this] { followsProgress_ = false; });
}

void SeasonPassMainPagePresentation::SetupLevels() {
    levels_ = season_->model.Levels();
    progressBarPresentation->SetActive(!levels_.empty());
    // RowIndexAt and levels_.back() need at least one level.
    if (levels_.empty()) return;
    LastSeenScore().ReadPersistentData();
    // What is stored may be of an earlier season.
    const int lastSeen = std::clamp(static_cast<int>(LastSeenScore().value), 0, season_->model.score);
    // A stored 900 with a score of 120 becomes 120, so nothing is animated.
    LastSeenScore().SetValue(lastSeen);
    scoreOfRows_ = lastSeen;
    const int current = RowIndexAt(lastSeen);
    progressBarPresentation->Setup(current, levels_[current], lastSeen);
    // Reads scoreOfRows_ when a row is set up, so a row that comes into sight during the animation
    // shows the stage reached by then.
    levelList->Show<SeasonPassTierPresentation>(levels_.size(), [this](SeasonPassTierPresentation& row, int index) {
        row.Setup(season_->model, index, levels_[index], scoreOfRows_);
    });
    levelList->ScrollTo(std::max(current - 1, 0));
    // Score beyond the last level is not played: with 400 required there, a last seen 400 and a
    // score of 500 start nothing.
    if (lastSeen < std::min(season_->model.score, levels_.back().requiredScore))
        StartRoutine(AnimateProgress(lastSeen));
}

void SeasonPassMainPagePresentation::UpdateUI() {
    using namespace SeasonPassSubscriptionCatalog;
    const Plan owned = season_->model.ownedPlan;
    const bool isOnSale = SeasonPass().IsAnySeasonPassActive();
    purchaseButton->SetActive(isOnSale && owned == Plan::Free);
    upgradeButton->SetActive(isOnSale && IsUpgradeFrom(owned, TopPurchasableTier) && season_->prices.upgrade);
    for (int index = 0; index < levelList->Count(); ++index) {
        if (auto* row = RowOf(index)) row->UpdateUI(season_->model);
    }
}

// With levels ending at 100, 200 and 300, a last seen 50 and a score of 250, the bar fills level
// 0, steps up to level 1, then to level 2 as far as 250. The last seen score goes to 100, 200 and
// 250 on the way, so a visit cut short does not replay finished levels.
Routine SeasonPassMainPagePresentation::AnimateProgress(int lastSeenScore) {
    const int score = season_->model.score, first = RowIndexAt(lastSeenScore), last = RowIndexAt(score);
    for (int index = first; index <= last; ++index) {
        const Level level = levels_[index];
        if (index > first) {
            progressBarPresentation->Setup(index, level, level.startScore);
            progressBarPresentation->AnimateTierUp();
        }
        // A score exactly at the level's start leaves nothing to fill; the bar has only stepped
        // up.
        if (score > level.startScore) co_await progressBarPresentation->AnimateProgress(score);
        LastSeenScore().SetValue(std::min(score, level.requiredScore));
    }
    for (int index = first; index <= last; ++index) {
        if (followsProgress_ && !scrollRect->IsDragging()) ScrollToRow(index);
        // Set even when the row is out of sight, so that it is drawn filled once it is scrolled
        // in.
        scoreOfRows_ = std::min(score, levels_[index].requiredScore);
        if (auto* row = RowOf(index)) row->AnimateProgress(score);
        co_await Seconds(SeasonPassProgressBarPresentation::fillSeconds);
    }
}

int SeasonPassMainPagePresentation::RowIndexAt(int score) const {
    const auto filling =
        std::ranges::find_if(levels_, [score](const Level& level) { return !level.IsCompletedAt(score); });
    // When all levels are completed the search returns the end, and the minimum turns that into
    // the last level.
    return static_cast<int>(std::min(filling, levels_.end() - 1) - levels_.begin());
}

SeasonPassTierPresentation* SeasonPassMainPagePresentation::RowOf(int index) const {
    SceneObject* row = levelList->RowOf(index);
    return row ? row->GetComponent<SeasonPassTierPresentation>() : nullptr;
}

void SeasonPassMainPagePresentation::ScrollToRow(int index) {
    const float viewHeight = scrollRect->Viewport().GetTransform().Size().y;
    const float travel = scrollRect->Content().GetTransform().Size().y - viewHeight;
    // The content fits the view; this also keeps the division below from a zero travel.
    if (travel <= 0) return;
    // Brings the row's middle to the middle of the view. With a pitch of 100, a view of 400 and
    // content of 1000, row 5 gives 550 - 200 = 350 of 600, so a position of about 0.42, where 1 is
    // the top. Row 0 gives -150, and the clamp keeps it at 1.
    const float depth = (static_cast<float>(index) + 0.5f) * levelList->RowPitch() - viewHeight / 2;
    Tweens::ScrollY(*scrollRect, Clamp01(1 - depth / travel), 0.5f).SetEase(Ease::OutCubic);
}

}  // namespace dezaz::meta::season
