/*
 * Checks an entered phone number or id, sends the friend request and shows the outcome in the
 * form. Execute reads the fields, and ProblemWith either names the first obstacle or lets the
 * request go to the send callback, which the form's owner must have set. Refusals return to the
 * error label, while success swaps the form for a message.
 */
#include "social/hub/popups/SendSocialRequestBtn.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/widgets/InputFieldChecker.h"
#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/ui/UiSound.h"

namespace dezaz::social {

namespace {

// Empty when he can be asked.
std::string ProblemWith(const SendSocialRequestBtn::Addressee& to) {
    const auto isOwn = [](const std::string& entered, const std::string& own) {
        // Without the check for an empty own value, a player with no stored number who enters just
        // an id would match, "" against "", and be told that the number is his own.
        return !own.empty() && entered == own;
    };
    if (to.mobileNumber.empty() && to.velkorId.empty()) return "شماره تماس نمیتواند خالی باشد.";
    if (isOwn(to.mobileNumber, data::Field<data::MobileNumber>().value) ||
        isOwn(to.velkorId, data::Field<data::VelkorID>().value))
        return "شماره خودتان است.";
    // A malformed number beside a valid id still passes, and the request then counts as
    // ByVelkorID.
    if (to.isByPhoneNumber || data::InputFieldChecker::IsVelkorIdValid(to.velkorId)) return {};
    return to.velkorId.empty() ? "شماره تماس را به درستی وارد کنید." : "شناسه را به درستی وارد کنید.";
}

}  // namespace

void ShowShakenError(Label& label, const std::string& text) {
    label.SetText(text);
    label.SetAlpha(0);
    Tweens::Fade(label, 1, 0.1f);
    // The shake waits 0.1, the length of the fade, and so starts when the text is fully visible.
    Tweens::ShakePosition(label.GetObject(), 0.25f, {.strength = 5, .vibrato = 20}).SetDelay(0.1f);
    foundation::PlayUiSound(data::SoundType::HardError);
}

REFLECT(SendSocialRequestBtn, Base(Component), velkorIdInput, mobileNumberInput, errorText, message, tooltip,
        Operation(Execute), Operation(ToggleTooltip))

void SendSocialRequestBtn::Execute() {
    // The digits are converted first, so that the validity check and the comparison with the
    // player's own number see the same form.
    Addressee to{velkorIdInput->Text(), ToAsciiDigits(mobileNumberInput->Text())};
    to.isByPhoneNumber = data::InputFieldChecker::IsPhoneNumberValid(to.mobileNumber);
    if (const std::string problem = ProblemWith(to); !problem.empty()) return ShowShakenError(*errorText, problem);

    errorText->SetText("");
    // Reports two events for a request, one for its way and one for the total, before the server
    // has answered.
    for (const char* way : {to.isByPhoneNumber ? "ByPhoneNumber" : "ByVelkorID", "Total"}) {
        foundation::Events().Propagate(foundation::micro_events::SocialAddFriend(way), this);
    }
    // Bound to the form, which may be gone when the refusal arrives.
    const Callback<const std::string&> onRefused =
        Bind(this, [this](const std::string& text) { ShowShakenError(*errorText, text); });
    data::Overlay().StartShowingLoadingOverlay();
    send(to, data::AfterOverlay(Action(Bind(this, &SendSocialRequestBtn::OnSent))), data::AfterOverlay(onRefused));
}

void SendSocialRequestBtn::ToggleTooltip() {
    tooltip->SetActive(!tooltip->IsActiveSelf());
    foundation::PlayUiSound(tooltip->IsActiveSelf() ? data::SoundType::OpenPopup : data::SoundType::ClosePopup);
}

void SendSocialRequestBtn::OnSent() {
    message->SetActive(true);
    SetActive(false);
}

}  // namespace dezaz::social
