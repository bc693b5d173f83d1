/*
 * Shows a list of reasons to tick and keeps the ids of those ticked. The button reaches the
 * derived class's Send once at least one is ticked; the derived class calls CloseWithThanks when
 * its report has arrived.
 */
#include "classic/reports/ReasonsPopup.h"

#include "classic/reports/ReportStaticStrings.h"
#include "data/services/messages/Popup_Message.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Toggle.h"

namespace dezaz::classic {

namespace {

void TellReporter(const char* message) {
    data::OpenMessagePopup().Setup("", message, data::DialogDto::defaultCaption, data::DialogDto::defaultCaption,
                                   [] {});
}

}  // namespace

REFLECT(ReportReasonsPresneter, Base(Component), toggle, title, description)
REFLECT(ReasonsPopup, Base(foundation::BasePopup), reportReasonsParent, noReasons, Operation(SendButton))

void ReportReasonsPresneter::Setup(const ReportReasonDataModel& reason, Callback<bool> onChanged) {
    title->SetText(reason.title);
    // A reason that cannot be selected stays in the list, but locked and with a note that it was
    // already reported.
    description->SetText(reason.canSelect ? reason.description
                                          : "قبلاً برای این مورد گزارش داده‌ای");
    toggle->SetInteractable(reason.canSelect);
    toggle->onValueChanged.Connect(std::move(onChanged));
}

void ReasonsPopup::InstantiateReasonGameObjects(const std::vector<ReportReasonDataModel>& reasons) {
    for (const ReportReasonDataModel& reason : reasons) {
        Instantiate<ReportReasonsPresneter>(reportReasonsParent)->Setup(reason, [this, id = reason.id](bool isOn) {
            // Erasing first keeps an id from being listed twice. Ticking 3 and 5, then unticking
            // and ticking 3 again, gives 5, 3.
            std::erase(aprrovedReasons, id);
            if (isOn) aprrovedReasons.push_back(id);
        });
    }
    noReasons->SetActive(reasons.empty());
}

void ReasonsPopup::SendButton() {
    // Set on success alone, so a failed report can be sent again, while a press after the thanks
    // does nothing.
    if (isSent_) return;
    aprrovedReasons.empty() ? TellReporter(ReportStaticStrings::YouMustChooseAnOption) : Send();
}

void ReasonsPopup::CloseWithThanks() {
    isSent_ = true;
    Close([] { TellReporter(ReportStaticStrings::ReportSubmitted); }, 0);
}

}  // namespace dezaz::classic
