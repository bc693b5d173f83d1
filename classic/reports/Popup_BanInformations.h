#pragma once

#include "classic/reports/BanTableRow.h"
#include "engine/templates/Template.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz::classic {

// The table of report reasons and the bans that they bring.
class Popup_BanInformations final : public foundation::BasePopup {
public:
    // Without reasons it shows the build's own.
    void Setup(std::vector<ReportReasonDataModel> reasonsList);
    void ClosePopup() { Dismiss(); }

private:
    REFLECTED(Popup_BanInformations)

    std::vector<ReportReasonDataModel> CreateDefaultReportReasons() const;

    Template banTableRowGameObject;
    Ref<SceneObject> banTableRowParent;
    std::shared_ptr<const DefaultReportReasonsConfig> defaultReportReasonsConfig;
};

}  // namespace dezaz::classic
