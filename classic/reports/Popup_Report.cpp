/*
 * Collects a report of one player and hands it to the sender that Setup received. Send asks for
 * the role first if role exposure is ticked, and DecisionToSend then sorts that reason into the
 * approved or the unproven ones. The popup closes once the sender reports success; after a failure
 * it stays open with its ticks and text.
 */
#include "classic/reports/Popup_Report.h"

#include "classic/popups/Popup_GuessRole.h"
#include "classic/ui/PresenterUtilities.h"
#include "data/services/loading/LoadingOverlay.h"
#include "engine/base/Lists.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/app/DevelopmentConsoleHook.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/toast/ToastController.h"

namespace dezaz::classic {

REFLECT(Popup_Report, Base(ReasonsPopup), reportedPlayer, inputText, Operation(ActiveLog))

void Popup_Report::Setup(int seat, PublicRole roles, const std::vector<ReportReasonDataModel>& reasonsList,
                         Sender send) {
    roleData = std::move(roles);
    sendData = std::move(send);
    reportedPlayer->SetText(Format("بازیکن شماره {}", PresenterUtility::SeatNumber(seat)));
    for (const ReportReasonDataModel& reason : reasonsList) {
        // Ticks are kept by id, so the id that belongs to this code is remembered. If the list
        // lacks the reason, it stays empty and Send skips the question.
        if (reason.code == ReportCode::RoleExpose) roleExposeId_ = reason.id;
    }
    InstantiateReasonGameObjects(reasonsList);
}

void Popup_Report::ActiveLog() {
    if (auto* console = Scene::Find<foundation::DevelopmentConsoleHook>()) console->ToggleToolsPanel();
}

void Popup_Report::Send() {
    if (!roleExposeId_ || !Contains(aprrovedReasons, *roleExposeId_)) return DecisionToSend({});
    auto* question = foundation::Popups().OpenPopup<Popup_GuessRole>();
    // Nothing has been sent at this point, so the reporter can press the button again.
    if (!question) return;
    question->SetupReport(roleData, Bind(this, [this](RoleList role) {
                              // By name, since the two plain citizens cannot be told apart.
                              using PresenterUtility::TranslateRoleToPersian;
                              const bool isProven =
                                  TranslateRoleToPersian(role) == TranslateRoleToPersian(roleData.GetTrueRole());
                              DecisionToSend(isProven ? std::nullopt : roleExposeId_);
                          }));
}

void Popup_Report::DecisionToSend(std::optional<int> unprovenReason) {
    ReportDataModel report{.message = inputText->Text(), .approvedReasons = aprrovedReasons};
    if (unprovenReason) {
        // With reasons 4 and 7 ticked and 7 unproven, 4 stays approved and 7 moves over. With 7
        // alone the approved list ends up empty. The popup's own ticks do not change, since the
        // report holds a copy.
        std::erase(report.approvedReasons, *unprovenReason);
        report.unprovenReasons.push_back(*unprovenReason);
    }
    data::Overlay().StartShowingLoadingOverlay();
    Call(sendData, report, [thank = Action(Bind(this, [this] { CloseWithThanks(); }))](bool hasArrived) {
        // Comes before the outcome is looked at, so the overlay goes after a failure too.
        data::Overlay().StopShowingLoadingOverlay();
        hasArrived ? thank() : foundation::Toast(foundation::operationFailedText);
    });
}

}  // namespace dezaz::classic
