/*
 * Builds the ban table, one row for each reason, from the list it is given or else from the
 * configured defaults.
 */
#include "classic/reports/Popup_BanInformations.h"

#include <algorithm>

#include "data/store/DataFields.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"

namespace dezaz::classic {

REFLECT(Popup_BanInformations, Base(foundation::BasePopup), banTableRowGameObject, banTableRowParent,
        Required(defaultReportReasonsConfig), Operation(ClosePopup))

void Popup_BanInformations::Setup(std::vector<ReportReasonDataModel> reasonsList) {
    // Set on opening, not on closing. ReportManager reads this field to decide whether to open the
    // popup unasked.
    data::Field<data::IsSeenBanPopup>().SetValue(true);
    // Highest code first. The defaults are filled in after the sort, so they keep the order of the
    // configuration.
    std::ranges::sort(reasonsList, std::greater(), &ReportReasonDataModel::code);
    if (reasonsList.empty()) reasonsList = CreateDefaultReportReasons();
    for (const ReportReasonDataModel& reason : reasonsList) {
        Instantiate<BanTableRow>(banTableRowGameObject, banTableRowParent)->SetData(reason);
    }
}

std::vector<ReportReasonDataModel> Popup_BanInformations::CreateDefaultReportReasons() const {
    std::vector<ReportReasonDataModel> reasons;
    for (const auto& [title, levels] : defaultReportReasonsConfig->ReasonConfigDatas) {
        reasons.push_back({.punishmentlevel = levels, .title = title});
    }
    return reasons;
}

}  // namespace dezaz::classic
