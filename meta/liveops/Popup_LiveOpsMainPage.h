#pragma once

#include "foundation/ui/BasePopup.h"
#include "meta/leaderboards/api/LeaderboardRecords.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::data {
class CountdownLabel;
}

namespace dezaz::meta {

class LeaderboardContentPerTypeController;
class LeaderboardRows;
struct LiveOpsElement;

// An event's page: a countdown before it starts, its board while it runs, its winners afterwards.
class Popup_LiveOpsMainPage final : public foundation::BasePopup {
public:
    struct Actions {
        Action onStartMatchMaking;
        Action onShowTickets;
        Action onMultiplierPressed;
    };

    // Days, hours and minutes in words; empty within the last minute.
    static std::string GetFormattedTimeSpan(std::int64_t seconds);

    void Setup(const LiveOpsElement& event, const LeaderboardType& board, int tickets, Actions actions);
    void OnClickStartMatchMaking() { Close(std::exchange(actions_.onStartMatchMaking, {})); }
    void OnTicketsButtonPressed() { Call(actions_.onShowTickets); }
    void OnMultiplierButtonPressed() { Call(actions_.onMultiplierPressed); }

private:
    REFLECTED(Popup_LiveOpsMainPage)

    void ShowBoard(const LeaderboardType& board);
    void LoadWinners();
    void ShowWalletStars();

    Ref<Label> title, starCount, ticketCount, entryCostCount, upcomingDescriptionText;
    Ref<Image> bannerImage;
    Ref<LeaderboardContentPerTypeController> leaderboardGeneral;
    Ref<LeaderboardRows> winners;
    Ref<SceneObject> activeStateFooter, finishStateFooter, upcomingStateFooter;
    Ref<data::CountdownLabel> upcomingTimer;
    int liveOpsID_ = 0;
    Actions actions_;
};

}  // namespace dezaz::meta
