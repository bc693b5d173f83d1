/*
 * Holds one event's record, board slot and matchmaking callback while its screens are in use.
 * ShowMainPopup is the way in; the private methods open the page and answer its buttons.
 */
#pragma once

#include "engine/base/Action.h"
#include "engine/base/Object.h"
#include "meta/leaderboards/api/LeaderboardRecords.h"
#include "meta/liveops/LiveOpsElement.h"

namespace dezaz::meta {

// Leads through the screens of one event.
class LiveOpsController final : public Object {
public:
    LiveOpsController(LiveOpsElement liveOpsInfo, Action startMatchmakingCallback, int leaderboardOrder);

    void ShowMainPopup();
    void ShowIntroductionPopup() const;
    // Once for each event on this device.
    void ShowIntroductionPopupOneOff() const;

private:
    void OpenMainPage(const std::vector<LiveOpsTicketData>& tickets);
    void ShowTicketsPopup(const std::vector<LiveOpsTicketData>& tickets);
    void ShowTicketIntroductionPopup();
    void ShowMultiplierPopup();
    void StartMatchmaking();

    // Held by value, so the list that the event came from may go away.
    LiveOpsElement liveOpsInfo_;
    LeaderboardTypeName leaderboardTypeName_;
    Action startMatchmakingCallback_;
};

}  // namespace dezaz::meta
