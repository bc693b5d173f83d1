/*
 * Loads the report reasons into toggles and sends the chosen one with the typed text. Initialize
 * stores the player id and starts Load, which the retry can run again. Submit needs a chosen
 * reason and closes the dialog after a success.
 */
#include "rooms/views/panels/InLobbyReportView.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/TextInput.h"
#include "engine/ui/widgets/Toggle.h"
#include "rooms/app/ServiceContainer.h"

namespace dezaz::rooms {

REFLECT(InLobbyReportView, Base(RoomDialog), state, optionHolder, inputField, confirmButton)

void InLobbyReportView::Initialize(int reportedPlayerId) {
    reportedPlayerId_ = reportedPlayerId;
    confirmButton->SetListener(this, [this] { Submit(); });
    state->onRetry.Connect(this, [this] { Load(); });
    Load();
}

Task<> InLobbyReportView::Load() {
    const auto reasons = co_await Services().roomReportService->GetReportPlayerOptions();
    // Cleared after the wait, not before it, so two overlapping loads cannot leave both sets of
    // options in the holder.
    optionHolder->DestroyChildren();
    for (const RoomReportReason& reason : reasons) {
        auto& option = *Instantiate<Toggle>(Template::Find("InLobbyReportOptionView"), optionHolder);
        option.GetObject().Find("label")->GetComponent<Label>()->SetText(reason.Name);
        // Switching off never clears the reason, so it does not matter whether the old toggle's
        // off event comes before or after the new one's on event.
        option.onValueChanged.Connect(this, [this, id = reason.Id](bool isOn) {
            if (isOn) reasonId_ = id;
            confirmButton->SetInteractable(reasonId_.has_value());
        });
    }
    // An empty list counts as a failed load, since without a reason nothing can be submitted.
    reasons.empty() ? state->ShowFailed() : state->ShowContent();
}

Task<> InLobbyReportView::Submit() {
    const auto busy = submitting_.TryEnter();
    if (!busy || !reasonId_) co_return;
    if (!co_await Services().roomReportService->SubmitPlayerReport(reportedPlayerId_, *reasonId_, inputField->Text())) {
        co_return Services().toast->Show("ثبت گزارش ناموفق بود. دوباره تلاش کنید.", ToastType::Error);
    }
    Services().toast->Show("گزارش شما ثبت شد و بررسی خواهد شد.", ToastType::Success);
    Close();
}

}  // namespace dezaz::rooms
