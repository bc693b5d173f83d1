#pragma once

#include "classic/reports/ReportReasonDataModel.h"
#include "foundation/locator/Service.h"

namespace dezaz::classic {

// Holds the report reasons that the start-up fetched, and shows what each can cost.
class ReportManager final : public Object, public foundation::Service {
public:
    void SetReasonList(std::vector<ReportReasonDataModel> list) { reasonsList = std::move(list); }
    const std::vector<ReportReasonDataModel>& GetReasonsList() const { return reasonsList; }

    void OpenReportReasonsInformation() const;
    // Once, after the player's first win.
    void ShowBanPopupIFHasNotShowedYet() const;

private:
    std::vector<ReportReasonDataModel> reasonsList;
};

}  // namespace dezaz::classic
