#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/leaderboards/api/LeaderboardRecords.h"

namespace dezaz::data {
class CountdownLabel;
}

namespace dezaz::meta {

class BoardTab;
class LeaderboardRows;

// One board of the page: this period under its countdown, or the period before.
class LeaderboardContentPerTypeController final : public Component {
public:
    void Setup(const LeaderboardType& type);
    void OnThisPeriodClick();
    void OnLastPeriodClick();

private:
    REFLECTED(LeaderboardContentPerTypeController)

    enum class Period { This, Last };

    void EditInfoBarPerType();
    // Only once its rows are there, so that a failed load leaves the bar true.
    void MarkPeriod(Period period);

    Ref<LeaderboardRows> rows;
    Ref<BoardTab> thisHistory, lastHistory;
    Ref<SceneObject> infoBar, infoBarTimerGameobject, infoBarHistoryGameobject, globalTitle;
    Ref<data::CountdownLabel> leaderboardTimer;
    LeaderboardType leaderboardType_;
};

}  // namespace dezaz::meta
