/*
 * Shows the chat's messages and its input field. The panel creates a message view from one of two
 * templates and hands it back for the caller to fill. Typed text leaves through onSend, and
 * scrolling to a new message is put off until LateUpdate.
 */
#include "match/panels/chat/MatchChatViews.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/ScrollView.h"
#include "engine/ui/widgets/TextInput.h"
#include "match/board/header/HeaderTimerView.h"

namespace dezaz::match {

REFLECT(MatchChatMessageView, reportButton, avatarTransform, usernameText, contentText, roleText, dateTimeText)
REFLECT(MatchChatPanelView, Base(PopupView), inputField, sendButton, chatScrollRect, chatMessageParent, emptyNotice,
        timerUnityView, Operation(OnTextChanged), Operation(Send), Operation(ScrollToTop))

std::string MatchChatMessageView::AgeText(TimeSpan age) {
    if (age.TotalMinutes() < 1 || age.TotalDays() >= 1) return "چند لحظه پیش";
    // 45 minutes are given in minutes, while 90 minutes go on to the line below and are given in
    // hours.
    if (age.TotalHours() < 1) return Format("{0} دقیقه پیش", PersianNumber(age.TotalMinutes()));
    return Format("{0} ساعت پیش", PersianNumber(age.TotalHours()));
}

void MatchChatMessageView::SetMessage(const MatchChatMessageDto& message) {
    usernameText->SetText(message.Username);
    contentText->SetText(message.Content);
    dateTimeText->SetText(AgeText(message.SendDateTime));
}

void MatchChatMessageView::SetRoleText(std::string text) {
    roleText->SetText(std::move(text));
}

void MatchChatMessageView::SetReportAction(Action action) {
    reportButton->SetActive(true);
    reportButton->SetListener(this, std::move(action));
}

MatchChatMessageView& MatchChatPanelView::AddMessage(Sender sender) {
    // Measured before the new message is added, since its height would make a player at the end
    // seem to be further up.
    const float overflow =
        chatScrollRect->Content().GetTransform().Size().y - chatScrollRect->Viewport().GetTransform().Size().y;
    // The position runs from 0 at the end to 1 at the top. With 400 of overflow, 0.2 is 80 from
    // the end and follows, while 0.3 is 120 and stays. Or-ing keeps an earlier yes from the same
    // frame.
    followsTheEnd_ |= sender == Sender::Me || overflow <= 0 || chatScrollRect->NormalizedPosition().y * overflow < 100;
    emptyNotice->SetActive(false);
    return *Instantiate<MatchChatMessageView>(
        Template::Find(sender == Sender::Me ? "OwnMatchChatMessage" : "OthersMatchChatMessage"), chatMessageParent);
}

void MatchChatPanelView::StartTimer(float seconds) {
    timerUnityView->PlayTimer(seconds, seconds);
}

void MatchChatPanelView::OnTextChanged(std::string text) {
    sendButton->SetInteractable(!IsBlank(text));
}

void MatchChatPanelView::Send() {
    const std::string text = Trim(inputField->Text());
    // Blank input stops here, before the field is cleared and onSend is called.
    if (text.empty()) return;
    inputField->SetText({});
    Call(onSend, text);
}

void MatchChatPanelView::ScrollToTop() {
    chatScrollRect->SetVerticalPosition(1);
}

void MatchChatPanelView::LateUpdate() {
    // Taking the flag resets it, so the list is moved once and the player can then scroll freely.
    if (std::exchange(followsTheEnd_, false)) chatScrollRect->SetVerticalPosition(0);
}

}  // namespace dezaz::match
