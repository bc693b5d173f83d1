#pragma once

#include "engine/base/Action.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/leaderboards/api/LeaderboardRecords.h"

namespace dezaz::data {
class CountdownLabel;
}

namespace dezaz::meta {

class BoardTab;
class LeaderboardRows;

// One board, of the page or an event: this period under its countdown, or the period before.
class LeaderboardContentPerTypeController final : public Component {
public:
    // The callback hears the player's score whenever the running period's board comes: none without a place on it, or
    // when it could not be had.
    void Setup(const LeaderboardType& type, Callback<std::optional<int>> onOwnScore = {});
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
    Callback<std::optional<int>> onOwnScore_;
};

}  // namespace dezaz::meta
