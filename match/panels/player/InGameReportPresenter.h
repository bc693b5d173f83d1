#pragma once

#include <map>
#include <optional>
#include <set>

#include "engine/async/Task.h"
#include "engine/base/DateTime.h"
#include "match/bootstrap/MatchPresenter.h"
#include "match/panels/player/InGameReportRequesters.h"

namespace dezaz::match {

class InGameReportView;

// Lets the player report another, or the game master. Against one player a reason counts once a match, and a pause
// has to lie between two reports.
class InGameReportPresenter final : public MatchPresenter {
public:
    using MatchPresenter::MatchPresenter;

    Task<> Present(int playerLogicalId);
    // Sends it in the player's name, and says in a toast how it went.
    Task<bool> SendReport(int playerLogicalId, std::vector<int> reasons, std::string description);

private:
    struct Record {
        std::set<int> reportedReasons;
        std::optional<DateTime> lastReportAt;
    };

    Task<> OfferReasons(int target, Ref<InGameReportView> view);
    void OnSubmit(int target, InGameReportView& view, const std::vector<int>& reasonsThatNeedARole);
    void AskForTheRole(int target, Ref<InGameReportView> view);
    bool CanReportOrToastCooldown(int target);
    Task<> Submit(int target, Ref<InGameReportView> view);

    std::map<int, Record> records_;
};

}  // namespace dezaz::match
