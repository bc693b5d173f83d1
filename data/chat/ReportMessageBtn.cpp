/*
 * Takes a report from question to answer: Execute opens a dialog, its confirmation calls the
 * stored sender, and AnswerMessageReport turns the result into a toast or a thank-you.
 */
#include "data/chat/ReportMessageBtn.h"

#include "data/chat/ChatStaticTexts.h"
#include "data/services/messages/Popup_Message.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/toast/ToastController.h"

namespace dezaz::data {

namespace {

void AnswerMessageReport(bool hasArrived) {
    if (!hasArrived) return foundation::Toast(foundation::operationFailedText);
    OpenMessagePopup().Setup("", ChatStaticTexts::YourReportHasSentSuccessfully, ChatStaticTexts::Wagata,
                             DialogDto::defaultCaption, [] {});
}

}  // namespace

REFLECT(ReportMessageBtn, Base(Component), title, Operation(Execute))

void ReportMessageBtn::Setup(Sender sendReport) {
    sendReport_ = std::move(sendReport);
    // Tests the member, since the parameter has been moved from.
    SetActive(sendReport_ != nullptr);
}

void ReportMessageBtn::Execute() {
    OpenMessagePopup().Setup(
        title, ChatStaticTexts::AreYouSureYouWantToSubmit, DialogDto::defaultCaption, DialogDto::defaultCaption,
        [send = sendReport_] { Call(send, AnswerMessageReport); }, [] {});
}

}  // namespace dezaz::data
