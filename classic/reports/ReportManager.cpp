#include "classic/reports/ReportManager.h"

#include "classic/reports/Popup_BanInformations.h"
#include "data/store/DataFields.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::classic {

PLAIN_INSTALLER(ReportManager_ServiceInstaller, ReportManager)

void ReportManager::OpenReportReasonsInformation() const {
    if (auto* popup = foundation::Popups().OpenPopup<Popup_BanInformations>()) popup->Setup(reasonsList);
}

void ReportManager::ShowBanPopupIFHasNotShowedYet() const {
    using namespace data;
    const bool hasWon = Field<PlayerWinsAsCity>().value > 0 || Field<PlayerWinsAsDezaz>().value > 0;
    if (hasWon && !Field<IsSeenBanPopup>().value) OpenReportReasonsInformation();
}

}  // namespace dezaz::classic
