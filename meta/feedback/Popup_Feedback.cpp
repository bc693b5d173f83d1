/*
 * Sends the typed feedback to the server with the device's description in front. isSent_ is set
 * before the request and cleared only after a failure, so the popup sends one message at a time
 * and stays open for another try. A success dismisses it and leaves it unable to send again.
 */
#include "meta/feedback/Popup_Feedback.h"

#include "data/services/loading/SendUnderOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/ApplicationMetaDataUtilities.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::meta {

namespace {

// Nothing is read from the reply; whether there is one decides between success and failure.
struct FeedbackResponseData {};

struct FeedbackRequest final : server::GeneralPurposeMainServerRequest<FeedbackResponseData> {
    explicit FeedbackRequest(const std::string& description)
        : GeneralPurposeMainServerRequest(Post("/api/player/feedback/", {{"description", description}})) {}
};

}  // namespace

REFLECT(Popup_Feedback, Base(foundation::BasePopup), inputFeedback, Operation(OnConfirmButtonPressed))

Task<> Popup_Feedback::OnConfirmButtonPressed() {
    using namespace data::DialogTexts;
    // A tap during the request finds true here and returns before anything is reported or sent.
    if (std::exchange(isSent_, true)) co_return;
    foundation::Events().Propagate(foundation::micro_events::ReportProblemSendButtonPressed(), this);
    const std::string description =
        data::ApplicationMetaDataUtilities::GetDeviceInfoAsRawString() + "\n~~~\n" + inputFeedback->Text();
    const auto reply = co_await data::SendUnderOverlay(std::make_shared<FeedbackRequest>(description));
    if (!reply) {
        isSent_ = false;
        data::OpenMessagePopup().Setup(title_YourFeedbackFailedToSend, message_YourFeedbackFailedToSend);
        co_return;
    }
    Dismiss();
    data::OpenMessagePopup().Setup(title_YourFeedbackSuccessfullySent, message_YourFeedbackSuccessfullySent);
}

}  // namespace dezaz::meta
