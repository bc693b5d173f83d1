#pragma once

#include "engine/base/Action.h"
#include "foundation/locator/Service.h"
#include "meta/leaderboards/api/LeaderboardRecords.h"

namespace dezaz::meta {

// Fetches the boards, and keeps each for an hour. A completion callback reads its result from the getters at once:
// the next board replaces it.
class LeaderboardManager final : public Object, public foundation::Service {
public:
    using BoardLoaded = Callback<const LeaderboardType&>;

    // At the start-up the cache is passed over.
    void GetLeaderboardTypesFromServer(Action onComplete, Action onFail, bool mustShowLoadingOverlay, bool isStartup);
    void GetLeaderboardRowDataFromServer(const LeaderboardType& type, BoardLoaded onComplete, Action onFail);
    void GetTotalLeaderboardRowDataFromServer(const LeaderboardType& type, BoardLoaded onComplete, Action onFail);
    void GetLeaderboardRowDataHistoryFromServer(const LeaderboardType& type, BoardLoaded onComplete, Action onFail);

    const std::vector<LeaderboardType>& GetleaderboardTypesList() const { return leaderboardTypesCache_; }
    const LeaderboardResponse& GetleaderboardShownRowData() const { return leaderboardShownDataCache_; }
    const LeaderboardResponse& GetleaderboardHistoryShownRowData() const { return leaderboardHistoryShownDataCache_; }

private:
    template <class Request>
    void LoadBoard(std::shared_ptr<Request> request, LeaderboardResponse& held, const LeaderboardType& type,
                   BoardLoaded onComplete, Action onFail);

    std::vector<LeaderboardType> leaderboardTypesCache_;
    LeaderboardResponse leaderboardShownDataCache_;
    LeaderboardResponse leaderboardHistoryShownDataCache_;
};

}  // namespace dezaz::meta
