/*
 * Shows the older supporter list under a header that names its period in days. Setup takes the
 * action that a tap on the period calls, and the outcome is expected back through
 * InstantiateSupporterRows or ShowFailure. Rows are then added by a routine, one every tenth of a
 * second.
 */
#include "meta/supporters/older/SupporterTabContentController.h"

#include "data/store/DataFields.h"
#include "engine/async/Waits.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/supporters/older/SupporterPopups.h"
#include "meta/supporters/older/SupporterSingleRowController.h"

namespace dezaz::meta {

REFLECT(SupporterTabContentController, contentHeader, state, supporterRowParent, supporterRow,
        Operation(OnThisPeriodClick), Operation(ShowSupporterInformation))

void SupporterTabContentController::Setup(Action getSupporterDataAction) {
    getSupporterDataAction_ = std::move(getSupporterDataAction);
    contentHeader->SetText(
        ToPersianDigits(Format("حامی های {} روز گذشته", data::Field<data::SupporterApprovedTimeLimit>().value)));
}

void SupporterTabContentController::InstantiateSupporterRows(std::vector<SupporterRowData> rows) {
    // The old routine must end before the rows are destroyed, or it would go on adding its rows
    // among the new ones.
    StopAllRoutines();
    supporterRowParent->DestroyChildren();
    state->ShowLoaded(rows.size());
    StartRoutine(AddRows(std::move(rows)));
}

void SupporterTabContentController::ShowFailure() {
    // Outside the loading state a failure changes nothing here, so a list already shown stays.
    if (state->GetState() == LoadStateView::State::Loading) state->ShowFailed();
}

Routine SupporterTabContentController::AddRows(std::vector<SupporterRowData> rows) {
    for (const SupporterRowData& row : rows) {
        co_await Seconds(0.1);
        Instantiate<SupporterSingleRowController>(supporterRow, supporterRowParent)->Setup(row);
    }
}

void SupporterTabContentController::ShowSupporterInformation() const {
    if (auto* popup = foundation::Popups().OpenPopup<Popup_SupporterDescription>())
        popup->Setup(data::Field<data::SupporterApprovedTimeLimit>().value);
}

}  // namespace dezaz::meta
