/*
 * Builds the rows of the report popup and reads the answer back from them. Each row pairs a toggle
 * with the index of its reason, so the ticks live in the toggles alone and cannot drift from a
 * second copy. A changed toggle and a changed busy state both lead to RefreshSendButton, which
 * decides whether send can be pressed.
 */
#include "match/panels/player/InGameReportView.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/TextInput.h"
#include "engine/ui/widgets/Toggle.h"

namespace dezaz::match {

REFLECT(InGameReportView, Base(PopupView), optionsHolderParent, state, inputField, sendButton, Operation(Retry),
        Operation(Submit))

void InGameReportView::AddOption(std::string label, int index, bool isAvailable) {
    auto& row = *Instantiate<Toggle>(Template::Find("ReportOptionView"), optionsHolderParent);
    row.GetObject().GetComponentInChildren<Label>()->SetText(std::move(label));
    row.SetInteractable(isAvailable);
    row.onValueChanged.Connect(this, [this](bool) { RefreshSendButton(); });
    options_.push_back({index, &row});
}

void InGameReportView::ShowOptions() {
    options_.empty() ? state->ShowFailed() : state->ShowContent();
}

std::vector<int> InGameReportView::TickedReasons() const {
    // The indexes come out in the order the rows were added, whatever order they were ticked in.
    std::vector<int> reasons;
    for (const Option& option : options_) {
        if (option.row->IsOn()) reasons.push_back(option.index);
    }
    return reasons;
}

std::string InGameReportView::Description() const {
    return Trim(inputField->Text());
}

void InGameReportView::SetBusy(bool isBusy) {
    isBusy_ = isBusy;
    RefreshSendButton();
}

void InGameReportView::RefreshSendButton() {
    // The description plays no part, so a report needs a tick but no text.
    sendButton->SetInteractable(!isBusy_ && !TickedReasons().empty());
}

}  // namespace dezaz::match
