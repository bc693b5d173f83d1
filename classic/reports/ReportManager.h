#pragma once

#include "classic/reports/ReportReasonDataModel.h"
#include "engine/base/Action.h"
#include "engine/base/Object.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::classic {

struct PublicRole;

struct ReportedPlayer {
    int seat = 0;
    int serverId = 0;
};

// Holds the report reasons that the start-up fetched, shows what each can cost, and files the reports of a match.
class ReportManager final : public Object, public foundation::Service {
public:
    void SetReasonList(std::vector<ReportReasonDataModel> list) { reasonsList = std::move(list); }
    const std::vector<ReportReasonDataModel>& GetReasonsList() const { return reasonsList; }

    void OpenReportReasonsInformation() const;
    // Once, after the player's first win.
    void ShowBanPopupIFHasNotShowedYet() const;

    void CreateNewReport(ReportedPlayer player, const PublicRole& roleData);
    // The reasons are used up only when the report has arrived, or has nothing proven to send.
    void SendData(ReportedPlayer player, const ReportDataModel& report, Callback<bool> done);
    void SendKestruneLetterReport(int kestruneID, const std::string& letterMessage) const;
    // A chat message counts as an insult.
    void SendMessageReport(int serverId, const std::string& message, Callback<bool> done) const;

private:
    void SaveReasonList(ReportedPlayer player, const ReportDataModel& report);

    std::vector<ReportReasonDataModel> reasonsList;
};

}  // namespace dezaz::classic
