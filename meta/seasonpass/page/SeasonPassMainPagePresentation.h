#pragma once

#include <memory>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/seasonpass/model/Season.h"

namespace dezaz {
class Image;
class Label;
class RecyclingListView;
class ScrollView;
}  // namespace dezaz

namespace dezaz::data {
class CountdownLabel;
}

namespace dezaz::meta::season {

class SeasonPassProgressBarPresentation;
class SeasonPassTierPresentation;

// Draws the season as the player saw it last, and then plays what he has gained since.
class SeasonPassMainPagePresentation final : public Component {
public:
    void Setup(std::shared_ptr<const Season> season);

private:
    REFLECTED(SeasonPassMainPagePresentation)

    void SetupLevels();
    void UpdateUI();
    Routine AnimateProgress(int lastSeenScore);
    // The level that is being filled at that score, or else the last.
    int RowIndexAt(int score) const;
    // Null while it is out of sight.
    SeasonPassTierPresentation* RowOf(int index) const;
    void ScrollToRow(int index);

    Ref<Label> seasonName, purchaseButtonText;
    Ref<Image> titleImage, headerImage, seasonPassCurrencyImage;
    Ref<data::CountdownLabel> timeLeft;
    Ref<SceneObject> purchaseButton, upgradeButton;
    Ref<SeasonPassProgressBarPresentation> progressBarPresentation;
    Ref<RecyclingListView> levelList;
    Ref<ScrollView> scrollRect;
    std::shared_ptr<const Season> season_;
    std::vector<Level> levels_;
    int scoreOfRows_ = 0;
    // Once the player has scrolled or claimed, the list is his.
    bool followsProgress_ = true;
};

}  // namespace dezaz::meta::season
